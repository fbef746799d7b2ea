import type { ReactNode } from "react";

const cloud = <path d="M7 18.5a4 4 0 0 1-.4-8 5.5 5.5 0 0 1 10.6 1.1A3.5 3.5 0 0 1 17 18.5z" />;

/** By the first of these signs in the name of a weather. Anything else is fair. */
const ICONS: readonly (readonly [signs: RegExp, icon: ReactNode])[] = [
  [/雪/, <path key="snow" d="M12 3v18M4.2 7.5l15.6 9M19.8 7.5l-15.6 9M9.5 4.5 12 7l2.5-2.5M9.5 19.5 12 17l2.5 2.5" />],
  [/雨/, <path key="rain" d="M12 3v1.5M3.5 13a8.5 8.5 0 0 1 17 0zM12 13v6a2 2 0 0 1-4 0" />],
  [/[云阴雾]/, cloud],
  [
    /^/,
    <g key="sun">
      <circle cx="12" cy="12" r="4" />
      <path d="M12 3v2M12 19v2M3 12h2M19 12h2M5.6 5.6 7 7M17 17l1.4 1.4M18.4 5.6 17 7M7 17l-1.4 1.4" />
    </g>,
  ],
];

export const WeatherIcon = ({ weather }: { weather: string }) => (
  <svg
    width={20}
    height={20}
    viewBox="0 0 24 24"
    fill="none"
    stroke="currentColor"
    strokeWidth={1.6}
    strokeLinecap="round"
    strokeLinejoin="round"
    aria-hidden
  >
    {ICONS.find(([signs]) => signs.test(weather))?.[1]}
  </svg>
);
