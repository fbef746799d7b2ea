/**
 * Makes the family behind `--serif` known to the page. Its style sheet lists a hundred pieces of the font and stays out
 * of the first paint; the browser then fetches only the pieces whose characters are shown.
 */
export const loadSerif = () => import("@fontsource-variable/noto-serif-sc/index.css");

/** What pages call themselves, before the first of them opens: text that changes its font is laid out twice. */
export const loadTitles = () => Promise.allSettled([document.fonts.load("1em Titles", "今")]);
