/*
 * Checks the element of characters by their radical.
 */
import { expect, test } from "vitest";
import { elementOfCharacter } from "./elementOfCharacter.ts";

test("characters of a name have the element of their radical, in both scripts", () => {
  // Simplified 鲤 and traditional 鱗 both sort after 魚 and before the next radical.
  const names = { 木: "李芳笑秀", 火: "炎智", 土: "坤峰略砚", 金: "鑫钰錢刚", 水: "沐冰雪鲤鱗" };
  for (const [element, characters] of Object.entries(names))
    for (const character of characters)
      expect(`${character}${elementOfCharacter(character)}`).toBe(character + element);
  // These have a radical without an element, sort before the first radical, or lie beyond 龥.
  for (const character of "妙王·A𠀀") expect(elementOfCharacter(character)).toBeUndefined();
});
