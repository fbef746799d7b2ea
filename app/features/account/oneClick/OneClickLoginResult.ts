/** A token that proves the phone's number to the server once, or why there is none. */
export type OneClickLoginResult =
  | { success: true; token: string; gyuid?: string | undefined }
  | { success: false; errorCode: string; errorMsg: string };

export const failure = (errorCode: string, errorMsg: string): OneClickLoginResult => ({
  success: false,
  errorCode,
  errorMsg,
});
