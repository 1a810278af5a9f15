/*
 * Shows the programme's questions as accordions, one for each value of `VipProgramFaqItemName`.
 * That value also builds both translation keys, so a new item needs a question and an answer text.
 * Opening or closing one is reported with the item's name.
 */
import { AccordionSimple, Screen, SPACE } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import {
  VipProgramFaqAction,
  VipProgramFaqItemName,
  vipProgramCaptureFaqClick,
} from '../utils/vipProgramCapture';

export function VipProgramInfoScreen() {
  const { Hide, Show } = VipProgramFaqAction;
  return (
    <Screen testID="VipProgramInfo">
      <Screen.Content contentContainerStyle={{ gap: SPACE.s }}>
        {Object.values(VipProgramFaqItemName).map((item) => (
          <AccordionSimple
            key={item}
            onStateChange={(isOpen) =>
              vipProgramCaptureFaqClick({ action: isOpen ? Show : Hide, item })
            }
            text={t(`vipProgram.faq.${item}.answer`)}
            title={t(`vipProgram.faq.${item}.question`)}
          />
        ))}
      </Screen.Content>
    </Screen>
  );
}
