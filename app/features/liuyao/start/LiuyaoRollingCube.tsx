import { useEffect, useRef } from "react";
import { platform } from "#app/platform/platform.ts";
import { animate } from "../frames/animate.ts";
import { type CubePose, cubePose, FACES } from "./cubePose.ts";
import { ROLL_TIME } from "./DiceRoll.ts";
import styles from "./LiuyaoRollingCube.module.css";

interface LiuyaoRollingCubeProps {
  /** What the die shows, and all that it could show. */
  label: string;
  labels: readonly string[];
  /** Another one for each roll; nothing while the die lies still. */
  roll: object | undefined;
  /** How often it turns over. */
  turns: number;
}

/** A die with its texts. React draws it once; while it rolls, each frame only turns it. */
export function LiuyaoRollingCube({ label, labels, roll, turns }: LiuyaoRollingCubeProps) {
  const cube = useRef<HTMLDivElement>(null);
  useEffect(() => {
    const { current } = cube;
    if (!current) return;
    if (!roll || platform.reducedMotion) return show(current, cubePose(ROLL_TIME, turns));
    return animate((elapsed) => show(current, cubePose(elapsed, turns)));
  }, [roll, turns]);
  const texts = [label, ...labels.filter((other) => other !== label)];
  return (
    <div className={styles.stage} data-rolling={roll !== undefined}>
      <div ref={cube} className={styles.cube}>
        {FACES.map(({ turn }, place) => (
          <div key={turn} className={styles.face} style={{ transform: turn }} aria-hidden={place > 0}>
            <div>
              <span>{texts[place]}</span>
            </div>
            <i />
          </div>
        ))}
      </div>
    </div>
  );
}

function show(cube: HTMLElement, { transform, shades, sideTexts }: CubePose) {
  cube.style.transform = transform;
  for (const [place, face] of [...cube.children].entries()) {
    const [text, shade] = face.querySelectorAll<HTMLElement>("span, i");
    if (shade) shade.style.opacity = String(shades[place]);
    if (text && place > 0) text.style.opacity = String(sideTexts);
  }
}
