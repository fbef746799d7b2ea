import { afterAll, expect, test } from "vitest";
import { testServer } from "../testServer.ts";

const server = await testServer();
afterAll(() => server.close());

test("only members may send pictures, and what is none is refused before anybody reads it", async () => {
  const form = new FormData();
  form.append("file", new Blob(["<svg/>"]), "photo.jpg");
  const path = "/member/archive/import/recognize";
  expect(await server.visitor(path, form)).toMatchObject({ code: 403 });
  const member = await server.member("13900000001");
  expect(await member(path, form)).toMatchObject({ success: false, msg: "请选择 JPEG 图片" });
});
