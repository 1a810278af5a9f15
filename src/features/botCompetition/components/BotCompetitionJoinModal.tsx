/*
 * Lets the user pick one kind of bot and sends the request to join the competition with it. The
 * picked kind lives in the modal's state, where the options set it and the confirm step reads it.
 * The phase in the payload plays no part in the request; it goes only into the analytics event.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { botCaptureOutcome } from '#/features/bots/utils/analytics/botCapture';
import { botTypeIcon } from '#/features/bots/utils/botTypeIcon';
import type { BotType } from '#/shared/api/core/enums/botEnums';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import {
  ChoiceRow,
  Icon,
  Modal,
  ModalConfirm,
  type ModalProps,
  Row,
  SPACE,
  toastSuccessShow,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { botCompetitionJoinMutation } from '../core/botCompetitionApi';
import { BOT_COMPETITION_BOT_TYPES, type BotCompetitionPhase } from '../core/botCompetitionRules';
import { botCompetitionCaptureJoinConfirm } from '../utils/botCompetitionCapture';
import {
  botCompetitionBotTypeText,
  botCompetitionBotTypeTitle,
} from '../utils/botCompetitionTexts';

type OptionProps = { isSelected: boolean; onPress: () => void; type: BotType };

/**
 * The option holds no state of its own: the modal says whether it is selected, so two options
 * cannot both look picked.
 */
function BotCompetitionStrategyOption({ isSelected, onPress, type }: OptionProps) {
  return (
    <ChoiceRow isSelected={isSelected} onPress={onPress} testID={`BotCompetitionStrategy-${type}`}>
      <Icon color={isSelected ? 'link' : 'iconPrimary'} Icon={botTypeIcon(type)} />
      <Row.TextBlock
        subTitle={botCompetitionBotTypeText(type)}
        title={botCompetitionBotTypeTitle(type)}
      />
    </ChoiceRow>
  );
}

/** Asks which kind of bot to compete with, and joins. */
export function BotCompetitionJoinModal({
  onReject,
  onResolve,
  payload: { phase },
}: ModalProps<{ phase: BotCompetitionPhase }>) {
  // The first kind is picked from the start, so there is a valid choice to send even if the user
  // touches nothing.
  const [botType, setBotType] = useState<BotType>(BOT_COMPETITION_BOT_TYPES[0]);
  const join = async () => {
    // The callback builds the event from the kind of bot that was sent, the phase and the error it
    // is given.
    await botCaptureOutcome(mutationExecute(botCompetitionJoinMutation(), { botType }), (error) =>
      botCompetitionCaptureJoinConfirm({ botType, error: captureErrorMake(error), phase }),
    );
    // This comes after the await, so a failure that is thrown there skips the message of success.
    toastSuccessShow(t('botCompetition.join.done'));
  };
  // Closing goes to onReject and finishing to onResolve, so whoever opened the modal can tell the
  // two apart.
  return (
    <ModalConfirm
      action={{
        // The arrow function drops whatever arguments onDone may get, so the modal resolves
        // without a value.
        onDone: () => onResolve(),
        whereToLook: t('botCompetition.join.whereToLook'),
      }}
      confirmText={t('botCompetition.join.confirm')}
      onClose={onReject}
      onConfirm={join}
      testID="BotCompetitionJoinModal"
    >
      <Modal.Title>{t('botCompetition.join.title')}</Modal.Title>
      <Modal.Text>{t('botCompetition.join.text')}</Modal.Text>
      <View accessibilityRole="radiogroup" style={{ gap: SPACE.s, marginTop: SPACE.l }}>
        {BOT_COMPETITION_BOT_TYPES.map((type) => (
          <BotCompetitionStrategyOption
            isSelected={type === botType}
            key={type}
            onPress={() => setBotType(type)}
            type={type}
          />
        ))}
      </View>
    </ModalConfirm>
  );
}
