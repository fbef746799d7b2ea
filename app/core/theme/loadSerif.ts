/**
 * Makes the family behind `--serif` known to the page. Its style sheet lists a hundred pieces of the font and stays out
 * of the first paint; the browser then fetches only the pieces whose characters are shown.
 */
export const loadSerif = () => import("@fontsource-variable/noto-serif-sc/index.css");
