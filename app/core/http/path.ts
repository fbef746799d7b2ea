/** A server path with its ids encoded: path`/member/archive/${id}`. */
export const path = (parts: TemplateStringsArray, ...ids: (string | number)[]): string =>
  String.raw({ raw: parts }, ...ids.map(encodeURIComponent));
