import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import { SkeletonLoader } from "./SkeletonLoader.tsx";

test("a block sweeps in sight, and rests in a tab that nobody looks at", async () => {
  const movementsIn = async (inert: boolean) => {
    const { container } = await render(
      <div inert={inert}>
        <SkeletonLoader height={20} borderRadius={4} />
      </div>,
    );
    return container.getAnimations({ subtree: true }).length;
  };
  expect([await movementsIn(false), await movementsIn(true)]).toEqual([1, 0]);
});
