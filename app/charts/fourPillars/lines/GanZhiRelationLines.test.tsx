import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import { GanZhiRelationLines } from "./GanZhiRelationLines.tsx";

const drawn = async (heErBuHua: number, heErBuHuaType: number, direction: "top" | "bottom" = "bottom") => {
  const relations = [
    { relation: "冲", indexList: [1, 2], heErBuHua: 0 },
    { relation: "三合土", indexList: [3, 0, 2], heErBuHua },
  ];
  const { container } = await render(
    <div style={{ width: 376 }}>
      <GanZhiRelationLines relations={relations} columns={4} direction={direction} heErBuHuaType={heErBuHuaType} />
    </div>,
  );
  const [solid, dashed] = Array.from(container.querySelectorAll("path"), (path) => path.getAttribute("d"));
  return { solid, dashed, names: container.querySelectorAll("span") };
};
const clash = "M1.5 10H2.5M1.5 10v9M2.5 10v9";
const union = "M0.5 30H3.5M3.5 30v9M0.5 30v9M2.5 30v9";

test("a relation joins its columns, and is named in the middle in the colour of its element", async () => {
  const { solid, names } = await drawn(0, 3);
  expect(solid).toBe(clash + union);
  const { left, width } = names[1]?.getBoundingClientRect() ?? new DOMRect();
  const { x } = names[1]?.offsetParent?.getBoundingClientRect() ?? new DOMRect();
  expect(left + width / 2 - x).toBeCloseTo(160, 0);
  const colors = Array.from(names, (name) => getComputedStyle(name.firstElementChild as Element).backgroundColor);
  expect(new Set(colors).size).toBe(2);
  expect((await drawn(0, 1, "top")).solid).toContain("M1.5 10v-9");
});

test("a combination that does not transform is dashed or hidden for those who want it so", async () => {
  expect(await drawn(1, 1)).toMatchObject({ solid: clash + union, dashed: "" });
  expect(await drawn(1, 2)).toMatchObject({ solid: clash, dashed: union });
  expect(await drawn(1, 3)).toMatchObject({ solid: clash, dashed: "" });
});
