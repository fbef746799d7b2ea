/*
 * Measures how long it takes to understand and answer one question for one fixed person, once each
 * sample question has been asked beforehand.
 */
import { bench } from "vitest";
import { testPerson } from "../readings/testPerson.ts";
import questions from "./data/questions.json" with { type: "json" };
import { testTalk } from "./testTalk.ts";

const person = testPerson("2001-05-20 10:30");
const ask = (question: string) => testTalk(person)(question);
// Texts are read when somebody first needs them.
for (const { question } of questions) ask(question);
/**
 * Outgrows the list; the remainder starts over.
 */
let turn = 0;

bench("understand a question and answer it", () => {
  ask(questions[turn++ % questions.length]?.question ?? "");
});
