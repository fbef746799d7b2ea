import { locator } from "#app/core/locator.ts";
import { AuthController } from "#app/core/session/AuthController.ts";
import { Answers } from "#app/core/tasks/Answers.ts";

/** What the server has told this member about days. */
export class AlmanacAnswers extends Answers {
  constructor() {
    super();
    locator.get(AuthController).onSessionChange(() => this.forget());
  }
}
