/** What people write in their own way, and how the chat knows it. */
const SAME: readonly (readonly [RegExp, string])[] = [
  [/啥时候?|几时|多咱/g, "什么时候"],
  [/咋办|咋整|咋搞|咋弄|怎么整|怎么搞/g, "怎么办"],
  [/咋样|怎么着|如何了/g, "怎么样"],
  [/咋|肿么/g, "怎么"],
  [/啥/g, "什么"],
  [/木有/g, "没有"],
  [/俺/g, "我"],
  [
    /([累笑热冷冻气烦饿困忙吓急穷挤渴撑馋疼痛闷晒吵胖丑堵懒]|无聊|尴尬|讨厌|紧张|羡慕|麻烦|倒霉)死(?!算|自己|掉|拉倒|得了)/g,
    "$1坏",
  ],
  [/想死(?=[你他她][了啦](?!解))/g, "想念"],
  [/([爸妈爷奶公婆哥姐弟妹夫妻伴友])(刚|已经|早就|[去前今]年)?死(?=了(?!.{0,2}[好算]))/g, "$1$2去世"],
];

export const plainWords = (question: string): string =>
  SAME.reduce((text, [written, meant]) => text.replace(written, meant), question);
