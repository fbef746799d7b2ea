/** What people write in their own way, where patterns look for times, people and the wording of a question. */
const SAME: readonly (readonly [RegExp, string])[] = [
  [/[唔勿]/g, "不"],
  [/佢|伊(?![朗犁利甸人始斯])/g, "他"],
  [/俺/g, "我"],
  [/老豆/g, "爸爸"],
  [/咗/g, "了"],
  [/嘅/g, "的"],
  [/咩|啥子?/g, "什么"],
  [/点解/g, "为什么"],
  [/点算|哪能办|肿么破|[咋怎]么?[整搞]/g, "怎么办"],
  [/点样|如何了|(?<=[运程势])点(?=[呀啊]|$)/g, "怎么样"],
  [/啷个|咋个?/g, "怎么"],
  [/边个(?=[年月])/g, "哪个"],
  [/听日/g, "明天"],
  [/[琴寻]日/g, "昨天"],
  [/成日/g, "天天"],
  [/出年(?![底初头报轻纪终]|会(?![不有好]))|[下来]年(?![级纪轻头底初])|(?<!好)转年(?!轻)/g, "明年"],
  [/(?<![一-龥]{2})[名鸣]年(?=[呢怎的财事感运])/g, "明年"],
  [/旧年|上年(?![度级纪头])/g, "去年"],
  [/什么(时[侯后]|辰光|前儿)|什么时(?![候辰间]|$)|几时|多咱|好久(?=才[能会发有得]|[能会]|有得?)/g, "什么时候"],
  // 妈祖生日 is no birth that a chart could tell.
  [/(妈祖|土地公|天公)(?:圣?诞辰?|生日?(?!意))/g, "$1诞"],
  [/^没了[?？]$/g, "还有吗"],
];

export const plainWords = (question: string): string =>
  SAME.reduce((text, [written, meant]) => text.replace(written, meant), question);
