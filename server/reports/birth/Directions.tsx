/*
 * Lists the good sides for a person on a compass and in words. The order of `goodSides` counts,
 * since its first entry becomes the title.
 */
import { paragraphsOf } from "../../explain/paragraphsOf.ts";
import { goodSides } from "../../readings/topics/directions.ts";
import { Compass } from "../parts/Compass.tsx";
import { Section } from "../parts/Section.tsx";
import type { Reader } from "../Reader.ts";

/** The good sides of a life, for rooms and desks. */
export function Directions({ person }: Reader) {
  const { gua, group, sides: good } = goodSides(person);
  // Name and side serve as keys for the two halves of an entry, so neither may occur twice.
  return (
    <Section about="方位" title={`${good[0]?.side}边最合您`}>
      <Compass good={good} />
      <dl>
        {good.map(({ name, side }) => [
          <dt key={name}>
            {side} {name}
          </dt>,
          <dd key={side}>{paragraphsOf("hans", "benMingGua", name)?.slice(0, 2).join("，")}</dd>,
        ])}
      </dl>
      <p className="small">
        命卦{gua}，属{group}。它只看出生年和性别，当作摆家具时的一个理由就好。
      </p>
    </Section>
  );
}
