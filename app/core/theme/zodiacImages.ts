const files: Readonly<Record<string, string>> = {
  鼠: "shu",
  牛: "niu",
  虎: "hu",
  兔: "tu",
  龙: "long",
  龍: "long",
  蛇: "she",
  马: "ma",
  馬: "ma",
  羊: "yang",
  猴: "hou",
  鸡: "ji",
  雞: "ji",
  狗: "gou",
  猪: "zhu",
  豬: "zhu",
};

const picture = (animal: string, style: string, script = "") =>
  Object.hasOwn(files, animal) ? `assets/icons/archive/${style}${files[animal]}${script}_icon.png` : "";

/** The picture of a zodiac animal, or "" for any other name. */
export const getShengXiaoImg = (animal: string, { datu = false } = {}) => picture(animal, datu ? "da" : "");

/** The animal as a seal of its character, in the script in which it is named. */
export const getShengXiaoImgSongTi = (animal: string) =>
  picture(animal, "shengxiao_", /[龍馬雞豬]/.test(animal) ? "_traditional" : "");
