import { useLayoutEffect, useRef } from "react";
import { sanitiseHtml } from "./sanitiseHtml.ts";

/** Shows HTML that the server sent, without what a text does not need. */
export function HtmlView({ html, className }: { html: string; className?: string | undefined }) {
  const view = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => view.current?.replaceChildren(sanitiseHtml(html)), [html]);
  return <div ref={view} className={className} />;
}
