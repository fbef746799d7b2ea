import { Hono } from "hono";
import { refuse } from "./answer.ts";
import { records } from "./records.ts";
import type { Env, Services } from "./Services.ts";

/** All paths that answer the app, one part a subject. */
export const questions = (services: Services) =>
  new Hono<Env>()
    .use(async (c, next) => {
      c.set("store", services.store);
      c.set("now", services.now);
      await next();
    })
    .route("/", records)
    .notFound((c) => refuse(c, "服务器尚未提供此功能", 404))
    .onError((error, c) => {
      console.error(c.req.method, c.req.path, error);
      return refuse(c, "服务器暂时不可用，请稍后重试", 500);
    });
