import {
  SkeletonCard,
  SkeletonDateInfo,
  SkeletonPillars,
  SkeletonReading,
  SkeletonRow,
} from "#app/widgets/skeleton/detailSkeleton.tsx";
import { SkeletonLoader } from "#app/widgets/skeleton/SkeletonLoader.tsx";
import type { LiuyaoSettings } from "#contract/settings/LiuyaoSettings.ts";

/** The place of a cast that is still loading, with the rows that the settings show. */
export const LiuyaoDetailSkeleton = ({ settings }: { settings: LiuyaoSettings }) => (
  <>
    <SkeletonCard>
      <SkeletonDateInfo height={54} />
      <SkeletonPillars />
      <SkeletonRow count={5} height={34} />
    </SkeletonCard>
    {settings.showShensha === 1 && settings.shensha.length > 0 && (
      <SkeletonCard>
        <SkeletonRow count={4} height={57} />
      </SkeletonCard>
    )}
    <SkeletonCard>
      {settings.showYongshen === 1 && <SkeletonRow count={5} height={33} />}
      <SkeletonRow count={2} height={38} />
      {[6, 5, 4, 3, 2, 1].map((line) => (
        <SkeletonRow key={line} count={5} height={33} />
      ))}
      {settings.showMeihua === 1 && <SkeletonRow count={5} height={100} barHeight={64} />}
      <SkeletonLoader width={160} height={17} borderRadius={4} margin="8px 16px 16px" />
    </SkeletonCard>
    <SkeletonReading />
    <SkeletonCard>
      <SkeletonRow count={2} height={48} />
    </SkeletonCard>
  </>
);
