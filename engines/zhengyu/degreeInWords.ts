const DIGITS = "零一二三四五六七八九";

/** 二十三度; to the nearest whole degree below a hundred. */
export function degreeInWords(degree: number): string {
  const whole = Math.round(degree);
  const tens = Math.floor(whole / 10);
  const units = whole % 10;
  if (tens === 0) return `${DIGITS.charAt(units)}度`;
  return `${tens > 1 ? DIGITS.charAt(tens) : ""}十${units > 0 ? DIGITS.charAt(units) : ""}度`;
}
