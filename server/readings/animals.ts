/** From that of 子 on. */
export const ANIMALS = "鼠牛虎兔龙蛇马羊猴鸡狗猪";
