import type { Page } from "#contract/paging.ts";
import type { Member, Services } from "../Services.ts";
import { only, sql } from "../store/sql.ts";

const QUESTION = 2;
const ANSWER = 1;

interface Answer {
  readonly content: string;
  readonly thinking: string;
  /** Joined by &. */
  readonly questions: string;
}

export interface Message extends Answer {
  readonly id: number;
  readonly type: number;
  readonly key: string;
  readonly created: number;
}

const columns = sql`id, type, key, content, thinking, questions, created`;

/** A page of the talk about a record, the newest first; of what came up to a message, if one is named. */
export const pageOf = ({ store }: Services, record: number, page: Page, until?: number): Promise<Message[]> =>
  store.rows<Message>(
    sql`select ${columns} from chat where record = ${record} and id <= ${until ?? Number.MAX_SAFE_INTEGER}
        order by id desc ${only(page)}`,
  );

/** The last messages before a question, the oldest first. */
export async function messagesBefore({ store }: Services, record: number, key: string, number: number) {
  const rows = await store.rows<Message>(
    sql`select ${columns} from chat where record = ${record} and key <> ${key} order by id desc limit ${number}`,
  );
  return rows.reverse();
}

/** The complete answer to a question that has been sent before. */
export async function answerTo({ store }: Services, record: number, key: string): Promise<Answer | undefined> {
  const [answer] = await store.rows<Answer>(
    sql`select content, thinking, questions from chat where record = ${record} and key = ${key} and type = ${ANSWER}`,
  );
  return answer;
}

const HOUR = 3_600_000;
const QUESTIONS_AN_HOUR = 60;

/** Counts a question that is to be answered; false when its member has asked too many within the last hour. */
export async function mayAsk({ store, member, now }: Member): Promise<boolean> {
  const [, counted] = await store.writeAll([
    // Also what lies an hour ahead, from when the clock was wrong.
    sql`delete from asked where member = ${member} and abs(time - ${now()}) >= ${HOUR}`,
    sql`insert into asked (member, time) select ${member}, ${now()}
        where (select count(*) from asked where member = ${member}) < ${QUESTIONS_AN_HOUR}`,
  ]);
  return counted === 1;
}

/** Each question and each answer is kept once. What belongs to a record that is gone meanwhile is dropped. */
const keep = ({ store, now }: Services, record: number, key: string, type: number, answer: Answer) =>
  store.write(
    sql`insert or ignore into chat (record, type, key, content, thinking, questions, created)
        select id, ${type}, ${key}, ${answer.content}, ${answer.thinking}, ${answer.questions}, ${now()}
        from record where id = ${record}`,
  );

export const keepQuestion = (services: Services, record: number, key: string, content: string) =>
  keep(services, record, key, QUESTION, { content, thinking: "", questions: "" });

export const keepAnswer = (services: Services, record: number, key: string, answer: Answer) =>
  keep(services, record, key, ANSWER, answer);
