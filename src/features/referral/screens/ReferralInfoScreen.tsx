/*
 * Lists four accordion sections about the referral programme, the first one open at the start.
 * Their texts are picked by building translation keys from two feature statuses, affiliate and
 * kxt.
 */
import { AccordionSimple, Screen, SPACE } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';

const SECTIONS = ['first', 'second', 'third', 'fourth'] as const;

export function ReferralInfoScreen() {
  const { affiliate, kxt } = useAppFeatures();
  // Carries its own trailing dot, so that the empty case leaves no stray dot in the key.
  const group = featureIsEnabled(affiliate) ? 'affiliate.' : '';
  /** These speak of holding KXT, and have a second text for where that isn't offered. */
  const withKxt: string[] = group ? ['first'] : ['first', 'second'];
  return (
    <Screen testID="ReferralInfo">
      <Screen.Content contentContainerStyle={{ gap: SPACE.s }}>
        {SECTIONS.map((name) => {
          // Only the description varies, never the title. With affiliate and kxt both off,
          // 'second' reads referral.info.disabled.secondDescription under
          // referral.info.secondTitle, while 'third' keeps referral.info.thirdDescription.
          const variant = withKxt.includes(name) && !featureIsEnabled(kxt) ? 'disabled.' : '';
          return (
            <AccordionSimple
              initialIsOpen={name === 'first'}
              key={name}
              text={t(`referral.info.${group}${variant}${name}Description`)}
              title={t(`referral.info.${group}${name}Title`)}
            />
          );
        })}
      </Screen.Content>
    </Screen>
  );
}
