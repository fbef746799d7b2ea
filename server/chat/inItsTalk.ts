import { ANIMALS } from "../readings/animals.ts";
import { dayChosen } from "../readings/topics/days.ts";
import { topics } from "../readings/topics.ts";
import type { Heard } from "./understanding/Understood.ts";

// What a question leaves to what was said before.

/** 那天几点 after a list of days, or after two, asks about the best of them. */
function onItsDay(heard: Heard): Heard {
  const { topic, before } = heard;
  const isKnown = before?.time?.unit === "day" && !before.orTime;
  if (before?.topic !== "择日" || isKnown || !(topic in topics)) return heard;
  // Whose animal was named then still counts.
  const day = dayChosen({ ...heard, ...before, question: before.story?.split("\n").at(-1) ?? "" });
  return day === undefined ? heard : { ...heard, time: { unit: "day", day } };
}

const ANIMAL = `属[${ANIMALS}]`;
const OF_TWO_ANIMALS = new RegExp(`${ANIMAL}.*${ANIMAL}|${ANIMAL}.*[跟和]我`);

/** 我属虎他属鼠，合不合 needs no chart of theirs. */
const byAnimals = (heard: Heard): Heard =>
  heard.matter === "合婚" && OF_TWO_ANIMALS.test(heard.question) ? { ...heard, matter: "生肖" } : heard;

/** 要不要去拜 after 我儿子属牛 is about that animal. */
function ofTheirAnimal(heard: Heard): Heard {
  const { topic, whose, question, told } = heard;
  if (topic !== "太岁" || !whose || new RegExp(ANIMAL).test(question)) return heard;
  const asked = told.split("\n").filter((line) => !line.startsWith("**"));
  const animal = asked.join("\n").match(new RegExp(ANIMAL, "g"))?.at(-1);
  return animal ? { ...heard, question: `${question}，${animal}` } : heard;
}

export const inItsTalk = (heard: Heard): Heard => ofTheirAnimal(byAnimals(onItsDay(heard)));
