/*
 * Draws a fixed set of translated questions as accordions, with the first one open from the start.
 */
import { AccordionSimple, Screen, SPACE } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';

/**
 * Each entry forms two translation keys, one ending in `.title` and one in `.text`, so a new entry
 * needs both.
 */
const ITEMS = ['item1', 'item2', 'item3', 'item4'];

/** Questions about flexible plans and auto-savings, with their answers. */
export function EarnFlexOpenLendingInfoScreen() {
  const { name } = useRoute();
  return (
    <Screen testID={name}>
      <Screen.Content contentContainerStyle={{ gap: SPACE.s }}>
        {ITEMS.map((item, index) => (
          <AccordionSimple
            initialIsOpen={index === 0}
            key={item}
            text={t(`earn.v2.openFlexInfo.${item}.text`)}
            title={t(`earn.v2.openFlexInfo.${item}.title`)}
          />
        ))}
      </Screen.Content>
    </Screen>
  );
}
