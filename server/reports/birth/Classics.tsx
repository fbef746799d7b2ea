/*
 * Quotes old books on the person's birth, each passage with its source. The title names the day
 * pillar and the branch of the month.
 */
import { fromManyBooks, passagesFor } from "../../readings/topics/classics.ts";
import { Section } from "../parts/Section.tsx";
import type { Reader } from "../Reader.ts";

/** What old books say of such a birth. */
export function Classics({ person }: Reader) {
  const [, month, day] = person.known;
  const passages = fromManyBooks(passagesFor(person));
  // Without passages the whole section goes, heading and closing remark included.
  if (passages.length === 0) return null;
  return (
    <Section about="古籍" title={`古人写过${day}日、${month.getEarthBranch()}月生的人`}>
      {passages.map(({ book, title, text }) => (
        <blockquote key={text}>
          {text}
          <cite>
            《{book}》{title}
          </cite>
        </blockquote>
      ))}
      <p className="small">古人说话不留余地，读个味道就好。</p>
    </Section>
  );
}
