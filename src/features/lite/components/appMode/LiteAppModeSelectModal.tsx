/*
 * Shows a modal in which the user compares the app modes and confirms one. The modal copies the
 * value of useLiteAppMode into local state; a press on an option changes that copy, which moves
 * the check mark, swaps the feature cards and changes the label of the confirm button. The choice
 * leaves through onResolve when that button is pressed. Nothing here writes to the store, so
 * whoever presents the modal has to apply the result. Closing the modal calls onReject and passes
 * no mode on.
 */
import Bot from 'lucide-react-native/icons/bot';
import ChartCandlestick from 'lucide-react-native/icons/chart-candlestick';
import Check from 'lucide-react-native/icons/check';
import Sparkles from 'lucide-react-native/icons/sparkles';
import WalletCards from 'lucide-react-native/icons/wallet-cards';
import { useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import {
  ButtonPrimary,
  ButtonSimple,
  type Color,
  Icon,
  type IconDrawing,
  IconFramed,
  Modal,
  type ModalProps,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { LiteAppMode } from '../../core/liteStore';
import { useLiteAppMode } from '../../core/useLiteAppMode';

type LiteAppModeSelectOptionProps = {
  isSelected: boolean;
  onPress: () => void;
  testID: string;
  text: string;
  title: string;
};

/**
 * One row of a radio group. It keeps no state: the parent tells it whether it is selected and
 * reacts to the press, so a press shows no check mark until the parent renders again with a new
 * isSelected.
 */
export function LiteAppModeSelectOption(props: LiteAppModeSelectOptionProps) {
  const { isSelected, onPress, testID, text, title } = props;
  const styles = useStyles(sheet);
  return (
    <Pressable
      accessibilityRole="radio"
      aria-checked={isSelected}
      onPress={onPress}
      style={[styles.option, isSelected && styles.optionSelected]}
      testID={testID}
    >
      <View style={styles.optionTexts}>
        <Text color="textHead" font="InterMedium" variant="body-l">
          {title}
        </Text>
        <Text font="InterMedium" variant="body-l">
          {text}
        </Text>
      </View>
      <View style={styles.check}>{isSelected && <Icon color="link" Icon={Check} />}</View>
    </Pressable>
  );
}

type LiteAppModeFeatureProps = {
  Icon: IconDrawing;
  iconColor: Color;
  style?: StyleProp<ViewStyle>;
  text: string;
  title: string;
};

/** Something that a presentation is good for. */
export function LiteAppModeFeature(props: LiteAppModeFeatureProps) {
  // The prop is renamed to Drawing and handed to IconFramed as a component, not as a rendered
  // element. The new name also keeps it from hiding the Icon component that is imported above.
  const { Icon: Drawing, iconColor, style, text, title } = props;
  const styles = useStyles(sheet);
  return (
    <View style={[styles.feature, style]}>
      <View style={styles.featureHeader}>
        <IconFramed color={iconColor} Icon={Drawing} />
        <Text style={styles.featureTitle} variant="h5">
          {title}
        </Text>
      </View>
      <Text variant="body">{text}</Text>
    </View>
  );
}

/**
 * The feature cards for each mode. The modal maps over FEATURES[mode] without a fallback, so a new
 * mode needs an entry here. The name serves twice, as the React key and as part of the translation
 * keys: 'money' reads lite.appMode.feature.money.title and lite.appMode.feature.money.text.
 */
const FEATURES = {
  [LiteAppMode.Lite]: [
    { name: 'money', Icon: WalletCards, iconColor: 'accentBlue' },
    { name: 'simple', Icon: Sparkles, iconColor: 'accentGreen' },
  ],
  [LiteAppMode.Pro]: [
    { name: 'trading', Icon: ChartCandlestick, iconColor: 'accentBlue' },
    { name: 'tools', Icon: Bot, iconColor: 'accentOrange' },
  ],
} as const;

/** Explains the two presentations; the user picks one and confirms it. */
export function LiteAppModeSelectModal({
  onReject,
  onResolve,
}: ModalProps<undefined, LiteAppMode>) {
  const { t } = useTranslation();
  // The hook runs on each render, but useState takes its value on the first one alone. A later
  // change of the stored mode therefore does not overwrite what the user has picked in the open
  // modal.
  const [mode, setMode] = useState(useLiteAppMode());
  return (
    <Modal onClose={onReject} testID="LiteAppModeSelectModal">
      <Modal.Content>
        <Modal.Title>{t('lite.appMode.title')}</Modal.Title>
        <View role="radiogroup" style={styles.options}>
          {Object.values(LiteAppMode).map((option) => (
            <LiteAppModeSelectOption
              isSelected={option === mode}
              key={option}
              onPress={() => setMode(option)}
              testID={`AppMode/${option}`}
              text={t(`lite.appMode.${option}.text`)}
              title={t(`lite.appMode.${option}.title`)}
            />
          ))}
        </View>
        <View style={styles.features}>
          {FEATURES[mode].map(({ name, ...look }) => (
            <LiteAppModeFeature
              {...look}
              key={name}
              text={t(`lite.appMode.feature.${name}.text`)}
              title={t(`lite.appMode.feature.${name}.title`)}
            />
          ))}
        </View>
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          Button={ButtonPrimary}
          onPress={() => onResolve(mode)}
          testID="AppModeConfirm"
          text={t(`lite.appMode.${mode}.confirm`)}
        />
      </Modal.ButtonContainer>
    </Modal>
  );
}

/**
 * These need no theme and serve the modal itself. In the option and the feature card the local
 * name styles stands for the themed sheet below instead.
 */
const styles = Styles.create({
  options: { gap: SPACE.s },
  features: { gap: SPACE.s, paddingTop: SPACE.l },
});

/**
 * Selecting an option must not move its text. The border is 1 wide in both states and merely
 * changes colour, and the check column stays 28 wide while it is empty.
 */
const sheet = Styles.create(({ theme }) => ({
  option: {
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer2,
    borderColor: theme.color.bgLayer2,
    borderRadius: RADIUS.s,
    borderWidth: 1,
    flexDirection: 'row',
    gap: SPACE.m,
    paddingHorizontal: SPACE.m,
    paddingVertical: SPACE.s,
  },
  optionSelected: {
    backgroundColor: theme.color.accentBlueA10,
    borderColor: theme.color.link,
  },
  optionTexts: { flex: 1, gap: SPACE.xs },
  check: { width: 28 },
  feature: {
    ...theme.shadow.s,
    backgroundColor: theme.color.bgLayer2,
    borderRadius: RADIUS.l,
    padding: SPACE.l,
  },
  featureHeader: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: SPACE.m,
    marginBottom: SPACE.s,
  },
  featureTitle: { flex: 1 },
}));
