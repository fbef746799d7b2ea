import { ANNUAL_REPORT } from "#contract/reports.ts";
import { yearAt } from "../readings/moments.ts";
import { questionsFor } from "./audience.ts";
import type { ReportKind } from "./kinds.ts";
import type { Reader } from "./Reader.ts";

interface Parts {
  kind: ReportKind;
  reader: Reader;
  /** Whether the app shows it, which then answers its buttons. */
  isInApp: boolean;
}

/** Stands for a person's name until the page is in its reader's script: names stay as they were written. */
export const NAME = "\uE000";

const ANIMALS = ["shu", "niu", "hu", "tu", "long", "she", "ma", "yang", "hou", "ji", "gou", "zhu"];

/** A report as a page of its own. */
export function ReportPage({ kind, reader, isInApp }: Parts) {
  const { person, now } = reader;
  const pillar = kind.pillar(reader);
  const animal = ANIMALS[(kind.id === ANNUAL_REPORT ? pillar : person.chart.pillars[0]).getEarthBranch().index];
  return (
    <html lang="zh-Hans">
      <head>
        <meta charSet="utf-8" />
        <meta name="viewport" content="width=device-width, initial-scale=1" />
        <meta name="robots" content="noindex" />
        <title>{kind.name(now) + (person.record.name && ` · ${NAME}`)}</title>
        <link rel="icon" href="/assets/logo.svg" type="image/svg+xml" />
        <link rel="stylesheet" href="/report.css" />
        <script src="/appChannel.js" defer />
      </head>
      <body>
        <header>
          <p className="great">
            <span>{pillar.getHeavenStem().getName()}</span>
            <span>{pillar.getEarthBranch().getName()}</span>
          </p>
          <div className="titles">
            <div>
              <h1>{kind.name(now)}</h1>
              <p>{NAME}</p>
            </div>
            <img src={`/assets/icons/archive/da${animal}_icon.svg`} alt="" />
          </div>
          <p className="motto">{kind.motto(now)}</p>
          <p className="small">
            {person.known.join(" ")}
            {person.record.hourUnknown && "　时辰不详，按正午排盘"}
          </p>
        </header>
        <main>
          <kind.Sections {...reader} />
        </main>
        <footer>
          {isInApp ? <Actions questions={questionsFor(kind, person, yearAt(now))} /> : <ToApp />}
          <p className="small">{yearAt(now)}年，由程序按传统历法推算，仅供参考</p>
        </footer>
      </body>
    </html>
  );
}

/** What the app does when somebody taps it. */
const asked = (message: object) => ({ type: "button" as const, "data-app": JSON.stringify(message) });

const Actions = ({ questions }: { questions: readonly string[] }) => (
  <>
    <h2>接着问小岚师兄</h2>
    {questions.map((question) => (
      <button
        key={question}
        className="question"
        {...asked({ action: "navigateTo", route: "/ai/chat", params: { question } })}
      >
        {question}
      </button>
    ))}
    <p className="actions">
      <button {...asked({ action: "uni", data: { type: "switchArchive" } })}>换个人看</button>
      <button {...asked({ action: "shareReport" })}>分享给朋友</button>
    </p>
  </>
);

const ToApp = () => (
  <p className="actions">
    <a href="/">在 Tesmir 里看自己的</a>
  </p>
);
