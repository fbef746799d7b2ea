type Convert = (text: string) => string;

let convert: Promise<Convert> | undefined;

/** Texts are written in simplified Chinese; readers of traditional Chinese get them in the wording of Taiwan. */
export async function inScript(traditional: boolean, text: string): Promise<string> {
  if (!traditional) return text;
  // The tables take a tenth of a second to load, and most servers never need them.
  convert ??= import("opencc-js/cn2t").then(({ Converter }) => Converter({ from: "cn", to: "twp" }));
  return (await convert)(text);
}

/** The app names the script that was chosen in it exactly so; a browser's own header always says more. */
export const readsTraditional = (acceptLanguage: string | undefined) => acceptLanguage === "zh-hant";
