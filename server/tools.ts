import { Hono } from "hono";
import type { DiscoverToolModel } from "#contract/almanac.ts";
import { ok } from "./answer.ts";
import type { Env } from "./Services.ts";
import { inScript } from "./script/toTraditional.ts";

/** A page of the app, with the name of its picture. */
const page = (title: string, icon: string, jumpUrl: string): DiscoverToolModel => ({
  title,
  iconUrl: `assets/icons/${icon}.png`,
  dartIconUrl: "",
  jumpType: 1,
  jumpUrl,
});

/** The tools on the discover tab, in their order. */
const all: readonly DiscoverToolModel[] = [
  page("万年历", "gongju_wannianli_icon", "/calendar"),
  page("节假日", "gongju_jiejiari_icon", "/discover/holiday"),
  page("奇门遁甲", "gongju_qimen_icon", "/qimen/index"),
  page("六爻", "gongju_liuyao_icon", "/liuyao/index"),
  page("太乙神数", "gongju_taiyi_icon", "/taiyi/index"),
  page("五运六气", "gongju_wuyun_icon", "/wuyunliuqi"),
  page("灵龟八法", "gongju_linggui_icon", "/linggui"),
  page("人生K线", "gongju_kxian_icon", "/lifeKline"),
  page("小岚师兄", "gongju_xiaolan_icon", "/ai/home"),
  page("专属报告", "gongju_baogao_icon", "/reports"),
];

export const tools = new Hono<Env>().get("/tool/info/all", (c) =>
  ok(
    c,
    all.map((tool) => ({ ...tool, title: inScript(c.var.script, tool.title) })),
  ),
);
