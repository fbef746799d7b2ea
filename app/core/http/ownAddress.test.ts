import { expect, test, vi } from "vitest";
import { ownAddress } from "./ownAddress.ts";

test.each([
  ["/userAgreement", "https://tesmir.test/userAgreement"],
  ["https://tesmir.test/a?b=1", "https://tesmir.test/a?b=1"],
  ["https://tesmir.test.elsewhere.test/", undefined],
  ["//elsewhere.test/", undefined],
  ["http://tesmir.test/", undefined],
  ["javascript:alert(1)", undefined],
  ["data:text/html,x", undefined],
])("the app's own pages alone are opened: %s", (url, address) => {
  vi.stubEnv("VITE_WEB_HOST", "https://tesmir.test");
  expect(ownAddress(url)).toBe(address);
});
