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
} satisfies Record<string, ReactNode>;

type IconName = keyof typeof icons;

export const Icon = ({ name, size = 24 }: { name: IconName; size?: number }) => (
  <svg
    width={size}
    height={size}
    viewBox="0 0 24 24"
    fill="none"
    stroke="currentColor"
    strokeWidth={1.8}
    strokeLinecap="round"
    strokeLinejoin="round"
    aria-hidden
  >
    {icons[name]}
  </svg>
);
