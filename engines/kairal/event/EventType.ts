/** What the rule of an event counts from. */
export class EventType {
  static readonly SOLAR_DAY = new EventType("SOLAR_DAY", 0, "公历日期");
  static readonly SOLAR_WEEK = new EventType("SOLAR_WEEK", 1, "几月第几个星期几");
  static readonly LUNAR_DAY = new EventType("LUNAR_DAY", 2, "农历日期");
  static readonly TERM_DAY = new EventType("TERM_DAY", 3, "节气日期");
  static readonly TERM_HS = new EventType("TERM_HS", 4, "节气天干");
  static readonly TERM_EB = new EventType("TERM_EB", 5, "节气地支");

  private constructor(
    private readonly member: string,
    readonly code: number,
    readonly name: string,
  ) {}

  static fromCode(code: number): EventType | undefined {
    return types[code];
  }

  toString(): string {
    return `EventType.${this.member}`;
  }
}

const types = [
  EventType.SOLAR_DAY,
  EventType.SOLAR_WEEK,
  EventType.LUNAR_DAY,
  EventType.TERM_DAY,
  EventType.TERM_HS,
  EventType.TERM_EB,
];
