/*
 * Lets the user compare the two presentations and confirm one. The choice lives in local state: a
 * press on an option changes it, and with it the features listed below and the label of the
 * button. Nothing is stored or switched here; the confirmed mode goes to whoever opened the modal,
 * through `onResolve`, while closing calls `onReject`.
 */
import Bot from 'lucide-react-native/icons/bot';
import ChartCandlestick from 'lucide-react-native/icons/chart-candlestick';
import Sparkles from 'lucide-react-native/icons/sparkles';
import WalletCards from 'lucide-react-native/icons/wallet-cards';
import { useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import {
  ButtonSimple,
  ChoiceRow,
  type Color,
  type IconDrawing,
  IconFramed,
  Modal,
  type ModalProps,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { LiteAppMode } from './liteStore';
import { useLiteAppMode } from './useLiteAppMode';

type LiteAppModeSelectOptionProps = {
  isSelected: boolean;
  onPress: () => void;
  testID: string;
  text: string;
  title: string;
};

function LiteAppModeSelectOption(props: LiteAppModeSelectOptionProps) {
  // What remains in `choice` is `isSelected`, `onPress` and `testID`, which go to the row
  // untouched; the two texts become its children.
  const { text, title, ...choice } = props;
  return (
    <ChoiceRow {...choice}>
      <View style={styles.optionTexts}>
        <Text color="textHead" font="InterMedium" variant="body-l">
          {title}
        </Text>
        <Text font="InterMedium" variant="body-l">
          {text}
        </Text>
      </View>
    </ChoiceRow>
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
function LiteAppModeFeature(props: LiteAppModeFeatureProps) {
  const { Icon: Drawing, iconColor, style, text, title } = props;
  // Hides the module's `styles` within this component: these come from `sheet` and follow the
  // theme.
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
 * What is listed under the options for each mode. `name` is both the React key and a part of the
 * translation keys, so a new entry needs a `.title` and a `.text` under `lite.appMode.feature`.
 * `as const` keeps the names as literals, from which the exact keys are formed.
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
  // The mode in force is just the initial choice: if it changes while the modal is open, the
  // selection stays as it is.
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
          onPress={() => onResolve(mode)}
          testID="AppModeConfirm"
          text={t(`lite.appMode.${mode}.confirm`)}
        />
      </Modal.ButtonContainer>
    </Modal>
  );
}

const styles = Styles.create({
  options: { gap: SPACE.s },
  optionTexts: { flex: 1, gap: SPACE.xs },
  features: { gap: SPACE.s, paddingTop: SPACE.l },
});

/**
 * Apart from the plain styles above because shadow and background are taken from the theme, which
 * `useStyles` supplies.
 */
const sheet = Styles.create(({ theme }) => ({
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
