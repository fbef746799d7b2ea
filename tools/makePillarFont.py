"""
Makes two small pieces of the serif type, app/core/theme/pillars.woff2 and titles.woff2: what people see first, and what
the pages call themselves, so that neither charts nor titles wait for the rest.
Run it with `python3 tools/makePillarFont.py`; Debian has what it needs in python3-fonttools and python3-brotli.
"""
from pathlib import Path

from fontTools.subset import Options, Subsetter
from fontTools.ttLib import TTFont

SIGNS = "甲乙丙丁戊己庚辛壬癸子丑寅卯辰巳午未申酉戌亥"
FIRST = "Tesmir八字紫微政余餘奇门門智能古籍参參考"
# Titles of pages and what stands beside them, in both scripts. One that is missing only comes later.
TITLES = """
个人库 名人库 今日能量 本周能量 本月能量 人生K线 识时运，择时机，顺势为 历法 选择日期 节假日 专属报告 五运六气 灵龟八法 太乙神数 奇门遁甲 1080局解 断法
六爻排盘 起心动念 摇卦 默认方式 跳过 八字合盘 多盘对比 记录 问问小岚师兄 发现 查看更多 切换 分享 新增族谱 编辑分组 选择档案 填写生辰档案
识图导入 关于我们 我的 消息 全部已读 登录 绑定手机号 修改手机号 账号注销 个人设置 偏好 重置 格局取法 强弱 命宫身宫 人元司令分野 神煞
提前1月关注 主题 浅色/深色模式 宫主星 天干化曜 暗干排法 笔记 命盘 共创命理师 打赏支持 删除 退出
大吉 次吉 平和 不宜 慎用
週線識時運擇機順勢為曆選節專屬報氣靈龜數門斷盤動搖預設過對記錄問嵐師發現檢視換譜編輯組檔寫圖匯關於們訊讀綁號碼帳註銷個強宮題淺筆創賞刪庫轉
"""
# How wide letters are between two weights stands in the outlines too.
UNUSED = ["HVAR", "MVAR", "VVAR", "STAT", "BASE", "GSUB"]


def only(text, path):
    font = TTFont(path)
    subsetter = Subsetter(Options(layout_features=["kern"], drop_tables=UNUSED))
    subsetter.populate(text=text)
    subsetter.subset(font)
    return font


def make(name, characters):
    pieces = Path("node_modules/@fontsource-variable/noto-serif-sc/files")
    text = "".join(sorted(characters))
    whole = only(text, pieces / "noto-serif-sc-latin-wght-normal.woff2")
    for path in pieces.glob("*-[0-9]*-wght-normal.woff2"):
        piece = only(text, path)
        for code, glyph in (piece.getBestCmap() or {}).items():
            whole["glyf"][glyph] = piece["glyf"][glyph]
            whole["hmtx"][glyph] = piece["hmtx"][glyph]
            whole["vmtx"][glyph] = piece["vmtx"][glyph]
            whole["gvar"].variations[glyph] = piece["gvar"].variations[glyph]
            for table in whole["cmap"].tables:
                table.cmap[code] = glyph
    assert set(map(ord, text)) <= set(whole.getBestCmap())
    whole.flavor = "woff2"
    whole.save(f"app/core/theme/{name}.woff2")


first = set(SIGNS + FIRST)
make("pillars", first)
make("titles", set("".join(TITLES.split())) - first)
