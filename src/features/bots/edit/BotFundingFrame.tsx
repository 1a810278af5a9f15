// What the screens that give a running bot more money have in common.
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Screen, SPACE, Text, type useZodForm } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import type { BotDetails } from '../core/bot';
import type { BotFormValues } from '../form/botForm';
import { botFormAction, botOutcomeToast } from '../form/botFormAction';
import { BotFormSubmit } from '../form/botFormInputs';
import { botCaptureIncreaseConfirm, botCaptureOutcome } from '../utils/analytics/botCapture';
import { BotFormHeading } from './BotFormHeading';

/**
 * The Bot parameter does no more than carry the third type argument of useZodForm through to the
 * editor, so forms built over different records fit one frame. The frame itself reads the bot as
 * plain BotDetails.
 */
type FrameProps<Bot> = {
  bot: BotDetails;
  buttonText: string;
  children: ReactNode;
  disabled?: boolean;
  editor: ReturnType<typeof useZodForm<BotFormValues, BotFormValues, Bot>>;
  onSubmit: (values: BotFormValues) => Promise<unknown>;
  text: string;
};

/**
 * Lays out heading, explanation and fields, with the submit button outside the scrollable content.
 * The caller owns the form: the frame passes its onSubmit to the editor's handleSubmit, so
 * validation and the action built here surround whatever the screen does with the values.
 */
export function BotFundingFrame<Bot>({
  bot,
  buttonText,
  children,
  disabled,
  editor,
  onSubmit,
  text,
}: FrameProps<Bot>) {
  const { goBack } = useNavigation();
  // Both the way back and the text on where to look are fixed here, so the screens share them and
  // supply just the request.
  const action = botFormAction(goBack, t('bots.increaseInvestment.whereToLook'));
  return (
    <Screen testID={useRoute().name}>
      <Screen.Content contentContainerStyle={{ gap: SPACE.m }}>
        <BotFormHeading bot={bot} />
        <Text>{text}</Text>
        <View>{children}</View>
      </Screen.Content>
      <BotFormSubmit
        disabled={disabled}
        form={editor.form}
        onPress={editor.handleSubmit(onSubmit, undefined, action)}
        text={buttonText}
      />
    </Screen>
  );
}

/**
 * Takes a request that is already running, since the caller's mutationExecute is evaluated before
 * this function is entered. The capture wraps the request and the toast wraps the capture, so the
 * toast follows the promise that the capture returns. Callers must return or await the result to
 * keep the submit pending.
 */
export function increaseReport(bot: BotDetails, amount: string, request: Promise<unknown>) {
  const props = { amount, assets: bot.market, botId: bot.id, botType: bot.type };
  return botOutcomeToast(
    botCaptureOutcome(request, (error) => botCaptureIncreaseConfirm({ ...props, error })),
    t('bots.increaseInvestment.done'),
  );
}
