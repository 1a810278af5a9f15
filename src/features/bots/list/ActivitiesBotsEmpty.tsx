/*
 * Shows the empty state of the bots' activities, with a button that opens BotTypesModal while the
 * tradingBot feature is enabled.
 */
import { ButtonSimple, modalPresent } from '#/shared/designSystem';
import { ActivitiesEmpty } from '#/shared/designSystem/components/scroll/ActivitiesListTab';
import { t } from '#/shared/localization/t';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { BotTypesModal } from '../components/BotTypesModal';

export function ActivitiesBotsEmpty() {
  const { tradingBot } = useAppFeatures();
  // The texts show in either case. The void drops the modal's promise on purpose, as nothing here
  // waits for its outcome.
  return (
    <ActivitiesEmpty
      text={t('activities.bots.empty.description')}
      title={t('activities.bots.empty.title')}
    >
      {featureIsEnabled(tradingBot) && (
        <ButtonSimple
          onPress={() => void modalPresent(BotTypesModal, undefined)}
          testID="Activities/Bots/CreateBot"
          text={t('activities.bots.empty.createBot')}
        />
      )}
    </ActivitiesEmpty>
  );
}
