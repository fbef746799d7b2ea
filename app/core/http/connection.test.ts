import { expect, test, vi } from "vitest";
import { fakeHttp } from "#app/platform/fakeHttp.ts";
import { fakePlatform } from "#app/platform/fakePlatform.ts";
import { HttpFailure } from "#app/platform/http.ts";
import { setPlatform } from "#app/platform/platform.ts";
import { connection } from "./connection.ts";
import { dioClient } from "./DioClient.ts";

test("one path that cannot be reached is no outage; a real one is noticed, and its end too", async () => {
  let isDown = false;
  const fail = () => {
    throw new HttpFailure("connectionError");
  };
  const device = fakePlatform({ http: fakeHttp({ "/a": fail, "/sizhu/agreementUrl": () => isDown && fail() }) });
  setPlatform(device);
  const onReturn = vi.fn();
  const stop = connection.onReturn(onReturn);

  await dioClient.request(false, "/a");
  await device.clock.advance(0);
  expect(connection.isLost).toBe(false);

  isDown = true;
  await dioClient.request(false, "/a");
  await device.clock.advance(10_000);
  expect(connection.isLost).toBe(true);
  expect(onReturn).not.toHaveBeenCalled();

  isDown = false;
  await device.clock.advance(3000);
  expect(connection.isLost).toBe(false);
  expect(onReturn).toHaveBeenCalledOnce();
  stop();
});
