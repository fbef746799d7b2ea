/** 35, 三十五, 十二 */
export function numberOf(text = ""): number {
  if (/^\d+$/.test(text)) return Number(text);
  const digit = (character: string) => "一二三四五六七八九".indexOf(character.replace("两", "二")) + 1;
  const [tens = "", ones = ""] = text.includes("十") ? text.split("十") : ["", text];
  return (text.includes("十") ? 10 * (tens ? digit(tens) : 1) : 0) + (ones ? digit(ones) : 0);
}
