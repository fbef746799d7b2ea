import type { ReactNode } from "react";

/** Line icons on a field of 24 by 24, drawn in the colour of the text around them. */
const icons = {
  check: <path d="M5 12.5 10 17.5 19.5 7" />,
  close: <path d="M6 6 18 18M18 6 6 18" />,
  back: <path d="M15 4.5 7.5 12l7.5 7.5" />,
  forward: <path d="M9 4.5 16.5 12 9 19.5" />,
  swap: <path d="M4 8.5h15l-4-4M20 15.5H5l4 4" />,
  success: (
    <>
      <circle cx="12" cy="12" r="9" />
      <path d="M8 12.4 11 15.2 16.2 9.4" />
    </>
  ),
  error: (
    <>
      <circle cx="12" cy="12" r="9" />
      <path d="M12 7.5V13M12 16.2V16.3" />
    </>
  ),
  info: (
    <>
      <circle cx="12" cy="12" r="9" />
      <path d="M12 11V16.5M12 7.7V7.8" />
    </>
  ),
  question: (
    <>
      <circle cx="12" cy="12" r="9" />
      <path d="M9.5 9.7C9.5 8.2 10.6 7.2 12 7.2S14.5 8.2 14.5 9.6C14.5 11.6 12 11.6 12 13.8M12 16.8V16.9" />
    </>
  ),
  settings: (
    <>
      <path d="M12 3 19.8 7.5v9L12 21l-7.8-4.5v-9z" />
      <circle cx="12" cy="12" r="3" />
    </>
  ),
  minus: <path d="M4 12h16" />,
  plus: <path d="M12 4v16M4 12h16" />,
  more: <path d="M5 12h0M12 12h0M19 12h0" strokeWidth={3} />,
  share: <path d="M14.2 3.8 21.3 9.8 14.2 15.8V12.3C8.9 12.3 5.3 14.2 2.9 19.5c.3-7.2 4.1-12 11.3-12.3z" />,
  reset: <path d="M3.8 7.5A9.3 9.3 0 1 1 2.7 13M3.1 2.7v5.1h5.1" />,
  history: <path d="M4.2 9.5A8.2 8.2 0 1 1 3.8 13M4 5v4.6h4.6M12 7.5v5l3.2 2" />,
  read: <path d="m1.5 13 4.5 4.5L16 7M11.5 16l1.5 1.5L22.5 7" />,
  chart: (
    <path d="M2.6 2.6h18.9v18.9H2.6zM2.6 7.3h18.9M2.6 16.7h18.9M7.3 2.6v18.9M16.7 2.6v18.9M12 2.6v4.7M12 16.7v4.7M2.6 12h4.7M16.7 12h4.7" />
  ),
  newPerson: (
    <>
      <circle cx="10.5" cy="8" r="3.8" />
      <path d="M3.5 20c.3-4 3-6.4 7-6.4 1.2 0 2.3.2 3.2.6M17.5 14.5v6M14.5 17.5h6" />
    </>
  ),
} satisfies Record<string, ReactNode>;

export type IconName = keyof typeof icons;

interface IconProps {
  name: IconName;
  size?: number;
  /** How wide its lines are on the field. */
  line?: number;
}

export const Icon = ({ name, size = 24, line = 1.8 }: IconProps) => (
  <svg
    width={size}
    height={size}
    viewBox="0 0 24 24"
    fill="none"
    stroke="currentColor"
    strokeWidth={line}
    strokeLinecap="round"
    strokeLinejoin="round"
    aria-hidden
  >
    {icons[name]}
  </svg>
);
