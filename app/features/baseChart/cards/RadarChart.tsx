import styles from "./RadarChart.module.css";

interface RadarChartProps {
  /** From the top on, clockwise; values in percent. */
  axes: readonly { name: string; value: number }[];
}

const SIDE = 282;
const CENTRE = SIDE / 2;
const RADIUS = CENTRE - 30;
const RINGS = [0.2, 0.4, 0.6, 0.8, 1];
/** How far out the largest value lies. */
const TOP = 0.8;
/** Labels stand this far beyond their axis, those at the sides a little further. */
const BEYOND = 20;
const ASIDE = 5;
/** And reach this far out of the square. */
const OVERHANG = 22;

/** Shares of a whole, each on an axis of its own. */
export function RadarChart({ axes }: RadarChartProps) {
  const scale = TOP / (Math.max(...axes.map(({ value }) => value)) || 1);
  const at = (axis: number, distance: number) => {
    const angle = (2 * Math.PI * axis) / axes.length - Math.PI / 2;
    return [CENTRE + distance * Math.cos(angle), CENTRE + distance * Math.sin(angle)] as const;
  };
  const around = (distanceOf: (axis: number) => number) =>
    `M${axes.map((_, axis) => at(axis, RADIUS * distanceOf(axis)).join()).join("L")}Z`;
  const distances = axes.map(({ value }) => Math.max(value, 0) * scale);
  const shape = around((axis) => distances[axis] ?? 0);
  const labels = axes.map(({ name, value }) => `${name}${value.toFixed(2)}%`);
  return (
    <svg
      className={styles.chart}
      width={SIDE + 2 * OVERHANG}
      viewBox={`${-OVERHANG} 0 ${SIDE + 2 * OVERHANG} ${SIDE}`}
      role="img"
      aria-label={labels.join(" ")}
    >
      <path
        className={styles.grid}
        d={
          RINGS.map((ring) => around(() => ring)).join("") +
          axes.map((_, i) => `M${CENTRE} ${CENTRE}L${at(i, RADIUS)}`).join("")
        }
      />
      <path className={styles.area} d={shape} />
      {distances.map((distance, axis) => {
        const [x, y] = at(axis, RADIUS * distance);
        // biome-ignore lint/suspicious/noArrayIndexKey: the axes never change
        return <circle key={axis} className={styles.point} cx={x} cy={y} r={4} />;
      })}
      {labels.map((label, axis) => {
        const [x, y] = at(axis, RADIUS + BEYOND);
        return (
          <text key={label} className={styles.label} x={x + ASIDE * Math.sign(Math.round(x - CENTRE))} y={y}>
            {label}
          </text>
        );
      })}
    </svg>
  );
}
