/*
 * Draws what surrounds a chat's thread: a header panel with the user's balance and trading terms,
 * a footer that fades into the thread, and the one control that belongs in that footer. The header
 * reads settings and config through its own queries, while the footer parts hold no state and work
 * from props. Part of the header folds away by following the live keyboard height, so no prop has
 * to tell it that the user is typing.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import SlidersHorizontal from 'lucide-react-native/icons/sliders-horizontal';
import { type ReactNode, useRef } from 'react';
import { View } from 'react-native';
import { reducedMotion } from '#/platform/reducedMotion';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  BadgeDefault,
  BadgeSimple,
  ButtonRetry,
  ButtonSimple,
  ChatInput,
  EdgeEffectEdge,
  edgeEffectStyle,
  Icon,
  KEYBOARD_MOVE_DURATION,
  keyboardHeight,
  Pressable,
  Screen,
  SPACE,
  Styles,
  Text,
  useLiveStyle,
  useTheme,
} from '#/shared/designSystem';
import { formatLeverage } from '#/shared/localization/formatLeverage';
import { t } from '#/shared/localization/t';
import { cognaraConfigQuery, cognaraSettingsQuery } from '../../core/api/cognaraSettings';
import { CognaraChatAction } from '../../core/cognaraChat';
import { cognaraRiskTitle } from '../../utils/cognaraFormat';
import { CognaraDivider, CognaraMainBalance, CognaraPanel, useCognaraTopUp } from '../CognaraPanel';

/**
 * Sets both the length of the fade and the footer's negative top margin. The two must stay equal:
 * the footer is pulled up by just as much as it fades, so the thread shows through the faded strip
 * and loses no room to it.
 */
const FADE_LENGTH = SPACE.l;

/**
 * Gives one CSS transition list. With a duration of 250 it would read "grid-template-rows 250ms
 * ease-out,opacity 250ms ease-out", so the height and the opacity end together.
 */
const FOLDING = ['grid-template-rows', 'opacity']
  .map((each) => `${each} ${KEYBOARD_MOVE_DURATION}ms ease-out`)
  .join();

/** Folds its content away while the keyboard is up. */
function CognaraKeyboardCollapse({ children }: { children: ReactNode }) {
  const fold = useRef<View>(null);
  // A grid row runs between nothing and its content's height without being measured.
  useLiveStyle(fold, keyboardHeight, (height) => ({
    display: 'grid',
    gridTemplateRows: height > 0 ? '0fr' : '1fr',
    opacity: height > 0 ? '0' : '1',
    transition: reducedMotion() ? 'none' : FOLDING,
  }));
  // The fold needs two layers. The outer grid sets the row to 0fr, and the inner view has
  // `minHeight: 0` and hidden overflow; without these the row would stay as tall as its content.
  return (
    <View ref={fold}>
      <View style={styles.folded}>{children}</View>
    </View>
  );
}

/** What the assistant goes by: the user's free money and their risk level. */
export function CognaraChatHeader({ onValuesPress }: { onValuesPress: () => void }) {
  const topUp = useCognaraTopUp('chat');
  const { data: settings, isError, refetch } = useQuery(cognaraSettingsQuery());
  // The header doesn't wait for the config: until it arrives, the leverage badge is simply left
  // out.
  const { data: config } = useQuery(cognaraConfigQuery());
  // Tests for missing settings before it looks at the error, so a refetch that fails while
  // settings are held leaves the header in place. Without settings, loading draws nothing and a
  // failure draws a retry.
  if (!settings) {
    return (
      isError && (
        <CognaraPanel style={[styles.header, styles.failed]}>
          <Text style={styles.failure}>{t('cognara.chat.valuesFailed')}</Text>
          <ButtonRetry onPress={refetch} size="s" />
        </CognaraPanel>
      )
    );
  }
  // `slots` may be absent, which drops its badge. The used count is derived: with a max of 5 and 2
  // available, the badge gets 3 used of 5.
  const { riskStrategy, slots } = settings;
  const leverage = config?.effectiveMaxLeverage;
  // The balance stays outside the fold and remains visible during typing. The divider is inside
  // it, so no stray line is left under the balance.
  return (
    <CognaraPanel style={styles.header}>
      <CognaraMainBalance onTopUp={topUp} testID="CognaraChatTopUp" />
      <CognaraKeyboardCollapse>
        <View style={styles.divider}>
          <CognaraDivider />
        </View>
        <Pressable
          accessibilityHint={t('cognara.chat.values')}
          accessibilityRole="button"
          onPress={onValuesPress}
          style={styles.values}
          testID="CognaraChatHeaderValues"
        >
          <View style={styles.badges}>
            <BadgeSimple
              Badge={BadgeDefault}
              text={t('cognara.strategy.badge.risk', { value: cognaraRiskTitle(riskStrategy) })}
            />
            {leverage ? (
              <BadgeSimple
                Badge={BadgeDefault}
                text={t('cognara.settings.upTo', { leverage: formatLeverage(leverage) })}
              />
            ) : null}
            {slots && (
              <BadgeSimple
                Badge={BadgeDefault}
                text={t('cognara.chat.slots', {
                  max: slots.max,
                  used: slots.max - slots.available,
                })}
              />
            )}
          </View>
          <Icon color="iconSecondary" Icon={ChevronRight} size={16} />
        </Pressable>
      </CognaraKeyboardCollapse>
    </CognaraPanel>
  );
}

export function CognaraChatFooter({ children }: { children: ReactNode }) {
  const { color } = useTheme();
  const fade = edgeEffectStyle({
    color: color.bg,
    edge: EdgeEffectEdge.Bottom,
    fadeLength: FADE_LENGTH,
  });
  // The fade comes last in the style array, so whatever it sets wins over the footer's transparent
  // background.
  return (
    <Screen.ButtonContainer style={[styles.footer, fade]}>
      {children}
      <Text color="textHint" style={styles.disclaimer} variant="body-xs">
        {t('cognara.chat.disclaimer')}
      </Text>
    </Screen.ButtonContainer>
  );
}

type CognaraChatFooterActionProps = {
  action: CognaraChatAction;
  /**
   * Owned by the caller: the input shows this text and reports each change through
   * `onDraftChange`.
   */
  draft: string;
  isSending: boolean;
  isSessionError: boolean;
  isStrategyChat: boolean;
  onDraftChange: (text: string) => void;
  onNewChat: () => void;
  onSend: (text: string) => void;
  onStrategyDetails: () => void;
  onValuesPress: () => void;
};

export function CognaraChatFooterAction({
  action,
  draft,
  isSending,
  isSessionError,
  isStrategyChat,
  onDraftChange,
  onNewChat,
  onSend,
  onStrategyDetails,
  onValuesPress,
}: CognaraChatFooterActionProps) {
  // Every case returns and there is no default, so a new member of `CognaraChatAction` needs its
  // own case here, or the function would end without a result.
  switch (action) {
    case CognaraChatAction.Composer:
      return (
        <ChatInput
          actions={
            <ChatInput.Action
              accessibilityLabel={t('cognara.chat.values')}
              Icon={SlidersHorizontal}
              onPress={onValuesPress}
              size="s"
              testID="CognaraChatValues"
            />
          }
          autoCorrect={false}
          disabled={isSessionError}
          loading={isSending}
          onChangeText={onDraftChange}
          onSend={onSend}
          placeholder={t(
            isStrategyChat
              ? 'cognara.chat.input.strategyPlaceholder'
              : 'cognara.chat.input.placeholder',
          )}
          testID="CognaraChatInput"
          value={draft}
        />
      );
    case CognaraChatAction.NewChat:
      return (
        <ButtonSimple
          onPress={onNewChat}
          testID="CognaraChatNewChat"
          text={t('cognara.chat.newChat')}
        />
      );
    case CognaraChatAction.StrategyDetails:
      return (
        <ButtonSimple
          onPress={onStrategyDetails}
          testID="CognaraChatStrategyDetails"
          text={t('cognara.chat.strategyDetails')}
        />
      );
    case CognaraChatAction.None:
      return null;
  }
}

/**
 * The header's gap is 0 because a gap would remain under the balance after the fold has shrunk to
 * nothing. The divider's padding does the spacing instead and folds along with it.
 */
const styles = Styles.create({
  header: { gap: 0, marginBottom: SPACE.xs, paddingVertical: SPACE.m },
  failed: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s },
  failure: { flex: 1 },
  folded: { minHeight: 0, overflow: 'hidden' },
  divider: { paddingVertical: 10 },
  values: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s },
  badges: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', gap: SPACE.xs },
  footer: { backgroundColor: 'transparent', gap: SPACE.xs, marginTop: -FADE_LENGTH },
  disclaimer: { textAlign: 'center' },
});
