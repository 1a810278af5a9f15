/*
 * Shows people nearby around the user's own avatar and opens the transfer form for the one
 * selected; a second screen lists them all. The nearby hook owns the slots and the selection, and
 * a slot's index decides where its person stands. Failure, search state and the filled slots are
 * reduced to one stage, which picks the texts. The second screen gets its people through route
 * params, sorted by distance, and both screens send through the same helper.
 */
import { useState } from 'react';
import { View } from 'react-native';
import {
  ButtonSecondary,
  ButtonSimple,
  FullWidth,
  Pressable,
  Screen,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { NavigationBackButton } from '#/shared/navigation/components/NavigationBackButton';
import { NAVIGATION_LIQUID_GLASS } from '#/shared/navigation/core/navigationHeaderGlass';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { QuickTransferAvatarChart, QuickTransferUserCell } from '../components/people';
import { QuickTransferGate } from '../components/QuickTransferGate';
import { QuickTransferShakeRippleWaveAnimation } from '../components/QuickTransferShakeRippleWaveAnimation';
import type { QuickTransferShakeUser as User } from '../core/quickTransferRecords';
import { useQuickTransferNearby } from '../core/useQuickTransferNearby';
import { quickTransferAnalyticsMake } from '../utils/quickTransferCapture';
import { quickTransferShakeUserChatName } from '../utils/quickTransferResolveChatName';

/** The middle of each place around the user, in shares of the field's width and height. */
const PLACES = [
  [0.5, 0.15],
  [0.84, 0.33],
  [0.84, 0.67],
  [0.5, 0.85],
  [0.16, 0.67],
  [0.16, 0.33],
] as const;
/**
 * Person subtracts half of these to centre itself, and the sheet gives its box the same size. Both
 * must go on using this one constant, or people drift off their places.
 */
const PERSON = { height: 80, width: 104 };
const OWN_SIZE = 80;

/**
 * Shared by both screens, so a person opens the same form from the field as from the list. The
 * chat id is passed along as the user has it.
 */
function useSendTo() {
  const navigation = useNavigation();
  return (user: User) =>
    navigation.navigate('QuickTransferForm', {
      analytics: quickTransferAnalyticsMake('main_flow'),
      color: user.color,
      id: user.chatId,
      nickname: quickTransferShakeUserChatName(user),
      userId: user.userId,
    });
}

/**
 * The coordinates are the person's middle, in the field's own units. In a field of 400 by 600 the
 * place [0.84, 0.33] has its middle at 336, 198, which puts the box at left 284 and top 158.
 */
function Person({
  onPress,
  user,
  x,
  y,
}: {
  onPress: () => void;
  user: User;
  x: number;
  y: number;
}) {
  const styles = useStyles(sheet);
  const name = quickTransferShakeUserChatName(user);
  return (
    <Pressable
      accessibilityRole="radio"
      aria-checked={Boolean(user.isSelect)}
      onPress={onPress}
      style={[styles.person, { left: x - PERSON.width / 2, top: y - PERSON.height / 2 }]}
      testID={`QuickTransferShakeUser-${user.userId}`}
    >
      <View style={[styles.halo, user.isSelect && styles.haloSelected]}>
        <QuickTransferAvatarChart color={user.color} name={name} size={48} />
      </View>
      <Text
        color="textHead"
        font="InterMedium"
        numberOfLines={1}
        style={styles.name}
        variant="body-s"
      >
        {name}
      </Text>
    </Pressable>
  );
}

function Shake({ nickname }: { nickname?: string }) {
  const styles = useStyles(sheet);
  const navigation = useNavigation();
  const sendTo = useSendTo();
  // One slot is asked for per place, so the number of places can change by editing PLACES alone.
  const { failure, isSearching, retry, select, slots } = useQuickTransferNearby(PLACES.length);
  // Zero until the field has been laid out. The ripple waits for a real width, as its centre is
  // worked out from it.
  const [{ height, width }, setField] = useState({ height: 0, width: 0 });
  // Empty slots are dropped for counting and listing. A failure empties the list even if slots are
  // still filled, which also disables the button that shows all.
  const users = failure ? [] : slots.filter((slot) => slot !== undefined);
  // The selection is a flag on the user in the slots, so there is no separate state to keep in
  // step when people come and go.
  const selected = users.find(({ isSelect }) => isSelect);
  // A failure goes first and is itself the stage's name. Otherwise anyone present gives "found", a
  // running search without people "nobody", and no search yet "locating". Each name needs a title
  // and a text in the translations.
  const stage = failure ?? (users.length > 0 ? 'found' : isSearching ? 'nobody' : 'locating');

  // Goes by the index in slots and not in users: with slots 0 and 2 filled, the second person
  // stands at the third place. Using the filtered list would make people jump whenever someone
  // before them left.
  const personRender = ([x, y]: (typeof PLACES)[number], index: number) => {
    const user = failure ? undefined : slots[index];
    if (!user) return null;
    // Selects by id, because two people nearby can have the same name.
    const onPress = () => select(user.userId);
    // The key is the user and not the place, so another person taking over a slot gets a component
    // of their own.
    return <Person key={user.userId} onPress={onPress} user={user} x={x * width} y={y * height} />;
  };
  return (
    <Screen style={styles.screen} testID="QuickTransferShake">
      <Screen.ContentView>
        <View style={styles.top}>
          {!NAVIGATION_LIQUID_GLASS && (
            <FullWidth.Bar>
              <NavigationBackButton />
            </FullWidth.Bar>
          )}
          <View
            accessibilityLiveRegion="polite"
            style={styles.texts}
            testID={`QuickTransferShake/${stage}`}
          >
            <Text.Heading style={styles.centred}>
              {t(`quickTransfer.shake.${stage}.title`)}
            </Text.Heading>
            <Text style={styles.centred}>{t(`quickTransfer.shake.${stage}.text`)}</Text>
          </View>
        </View>
        <View onLayout={({ nativeEvent }) => setField(nativeEvent.layout)} style={styles.field}>
          {width > 0 && (
            <QuickTransferShakeRippleWaveAnimation
              centerX={width / 2}
              centerY={height / 2}
              circleCount={3}
              isAnimating={!failure}
              width={width}
            />
          )}
          <QuickTransferAvatarChart color="#3B82F6" name={nickname} size={OWN_SIZE} />
          {PLACES.map(personRender)}
        </View>
      </Screen.ContentView>
      <Screen.ButtonContainer style={styles.buttons}>
        {failure ? (
          <ButtonSimple onPress={retry} testID="Retry" text={t('global.action.retry')} />
        ) : (
          <ButtonSimple
            disabled={!selected}
            onPress={() => selected && sendTo(selected)}
            testID="QuickTransferShakeSend"
            text={
              selected
                ? t('quickTransfer.shake.sendTo', {
                    name: quickTransferShakeUserChatName(selected),
                  })
                : t('quickTransfer.form.send')
            }
          />
        )}
        <ButtonSimple
          Button={ButtonSecondary}
          disabled={users.length === 0}
          onPress={() =>
            navigation.navigate('QuickTransferShakeAllUsers', {
              users: users.toSorted((a, b) => a.distance - b.distance),
            })
          }
          testID="QuickTransferShakeAll"
          text={t('quickTransfer.shake.showAll', { total: users.length })}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/** Finds the people who have the same screen open nearby. */
export function QuickTransferShakeScreen() {
  // The gate hands over the user, whose nickname may be null, while Shake takes undefined for a
  // missing one.
  return (
    <QuickTransferGate isHeaderless>
      {(user) => <Shake nickname={user.nickname ?? undefined} />}
    </QuickTransferGate>
  );
}

/**
 * Draws the list as it was when the button was pressed. It doesn't search, so people who come or
 * leave afterwards don't change it.
 */
export function QuickTransferShakeAllUsersScreen() {
  const { name, params } = useRoute<'QuickTransferShakeAllUsers'>();
  const sendTo = useSendTo();
  return (
    <Screen testID={name}>
      <Screen.Content>
        {params.users.map((user) => (
          <QuickTransferUserCell
            color={user.color}
            key={user.userId}
            nickname={quickTransferShakeUserChatName(user)}
            onPress={() => sendTo(user)}
            userId={user.userId}
          />
        ))}
      </Screen.Content>
    </Screen>
  );
}

/**
 * The halo has a transparent border when not selected, so selecting someone only changes a colour
 * and moves nothing. Its size is 48 for the avatar plus 3 of padding and 3 of border on each side,
 * 60 in all, which makes the radius of 30 a full circle.
 */
const sheet = Styles.create(({ insets, theme }) => ({
  // The rings go on behind them.
  buttons: { backgroundColor: 'transparent' },
  centred: { textAlign: 'center' },
  field: { alignItems: 'center', flex: 1, justifyContent: 'center' },
  halo: { borderColor: 'transparent', borderRadius: 30, borderWidth: 3, padding: 3 },
  haloSelected: { borderColor: theme.color.textHead },
  name: { maxWidth: '100%' },
  person: { ...PERSON, alignItems: 'center', position: 'absolute' },
  screen: { overflow: 'hidden' },
  // As high as the longest text, so that nobody moves when it changes.
  texts: { gap: SPACE.s, minHeight: 106 },
  // The back button stands where other screens have it.
  top: { marginTop: insets.safeArea.top - insets.top + 2, zIndex: 1 },
}));
