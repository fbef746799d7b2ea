import type { ReactNode } from "react";

interface Parts {
  /** What it is about, in a word or two. */
  about: string;
  /** What it finds. */
  title: string;
  children: ReactNode;
}

/** One finding: a sentence as its heading, a drawing, a few words. The style sheet numbers them. */
export const Section = ({ about, title, children }: Parts) => (
  <section>
    <p className="about">{about}</p>
    <h2>{title}</h2>
    {children}
  </section>
);
