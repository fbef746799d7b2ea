import { type MouseEvent, memo, type ReactNode } from "react";
import ReactMarkdown, { type Components, type Options } from "react-markdown";
import remarkGfm from "remark-gfm";
import { platform } from "#app/platform/platform.ts";
import styles from "./Markdown.module.css";

/** Opens outside the app. */
function Link({ url, children }: { url: string; children: ReactNode }) {
  const open = (event: MouseEvent) => {
    event.preventDefault();
    void platform.links.open(url);
  };
  return (
    <a href={url} onClick={open}>
      {children}
    </a>
  );
}

const components: Components = {
  a: ({ href, children }) => (href ? <Link url={href}>{children}</Link> : children),
  table: ({ children }) => (
    <div className={styles.wide}>
      <table>{children}</table>
    </div>
  ),
};

/** Whoever writes an answer may not send its reader anywhere but to other sites. */
const urlTransform = (url: string) => (url.startsWith("https://") ? url : "");

const options: Options = {
  remarkPlugins: [remarkGfm],
  components,
  urlTransform,
  skipHtml: true,
  disallowedElements: ["img"],
};

/** An answer with its headings, lists and tables. */
export const Markdown = memo(function Markdown({ text }: { text: string }) {
  return (
    <div className={styles.text}>
      <ReactMarkdown {...options}>{text}</ReactMarkdown>
    </div>
  );
});
