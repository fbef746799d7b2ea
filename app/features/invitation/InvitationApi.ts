import { dioClient } from "#app/core/http/DioClient.ts";
import { path } from "#app/core/http/path.ts";
import { Inviter } from "#contract/invitation.ts";

/** For whoever has a link, without an account. */
export const InvitationApi = {
  inviter: (word: string) =>
    dioClient.request(false, path`/archive/invitation/${word}`, { reads: true, answer: Inviter }),
  fillIn: (word: string, birth: object) =>
    dioClient.request(false, path`/archive/invitation/${word}`, { method: "POST", data: birth, showLoading: true }),
};
