/*
 * Shows the five roles with the element that fills each, then colours and seasons for the two
 * helpful ones. The element names found through `elementAs` are also the keys into the phrases.
 */
import phrases from "../../readings/data/phrases.json" with { type: "json" };
import { yearAt } from "../../readings/moments.ts";
import { elementAs } from "../../readings/Person.ts";
import { isAlive } from "../audience.ts";
import { Section } from "../parts/Section.tsx";
import type { Reader } from "../Reader.ts";

/**
 * The boxes appear in the order of these keys, from the most helpful role to the least.
 */
const HELP: Readonly<Record<string, string>> = {
  用神: "最帮得上",
  喜神: "有帮助",
  闲神: "不要紧",
  仇神: "不必添",
  忌神: "最不必添",
};

/**
 * Widened to any string as key, because `elementAs` is not tied to the five names here.
 */
const lore = phrases.elements as Readonly<Record<string, (typeof phrases.elements)["木"]>>;

/** Which elements help, and what people connect with them. */
export function Roles({ person, now }: Reader) {
  const [use, joy] = [elementAs(person, "用神"), elementAs(person, "喜神")];
  const [ofUse, ofJoy] = [lore[use], lore[joy]];
  // Colours and seasons are advice for daily life, so they are shown just for someone alive in the
  // present year.
  return (
    <Section about="喜忌" title={`用${use}，喜${joy}`}>
      <div className="pillars">
        {Object.entries(HELP).map(([role, help]) => (
          <div key={role} className={role === "用神" ? "marked" : undefined}>
            <span className="small">{role}</span>
            <strong>{elementAs(person, role)}</strong>
            <span className="small">{help}</span>
          </div>
        ))}
      </div>
      {isAlive(person, yearAt(now)) && (
        <dl>
          <dt>颜色</dt>
          <dd>
            {ofUse?.colors}，其次{ofJoy?.colors}
          </dd>
          <dt>季节</dt>
          <dd>
            {ofUse?.season}，其次{ofJoy?.season}
          </dd>
        </dl>
      )}
    </Section>
  );
}
