// The cards that stand between a form's inputs.
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Info from 'lucide-react-native/icons/info';
import { type ComponentRef, type ReactNode, type RefObject, useEffect, useRef } from 'react';
import { type ScrollView, type StyleProp, View, type ViewStyle } from 'react-native';
import { TAB_STOP } from '#/platform/formMarks';
import {
  Accordion,
  Icon,
  type IconDrawing,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  Text,
  type TextProps,
  useStyles,
} from '#/shared/designSystem';
import type { BotForm, BotFormField } from './botForm';

/** Milliseconds after which a card has opened to its full height. */
const OPENING = 300;

type ItemProps = { onPress: () => void; testID?: string; text: string; title: string };

/** A setting and its value; pressing it opens the choice. */
export function BotSettingsOptionItem(
  props: ItemProps & { children?: ReactNode; Icon?: IconDrawing },
) {
  // The prop is renamed because Icon is also the design system's component, which the markup below
  // needs under its own name.
  const { children, Icon: Drawing, onPress, testID, text, title } = props;
  const styles = useStyles(sheet);
  // The growing view takes the width that is left, which keeps the children, the drawing and the
  // chevron at the far end.
  return (
    <Pressable {...TAB_STOP} onPress={onPress} style={[styles.card, styles.option]} testID={testID}>
      <View style={styles.grow}>
        <Text>{title}</Text>
        <Text color="textHead" font="InterMedium" variant="body-l">
          {text}
        </Text>
      </View>
      {children}
      {Drawing && <Icon color="iconSecondary" Icon={Drawing} size={32} />}
      <Icon color="iconSecondary" Icon={ChevronRight} size={20} />
    </Pressable>
  );
}

/** A figure; pressing it opens its explanation. */
export function BotSettingsInfoItem(
  props: ItemProps & { color?: TextProps['color']; style?: StyleProp<ViewStyle> },
) {
  const { color, onPress, style, testID, text, title } = props;
  const styles = useStyles(sheet);
  // The caller's style comes after the card's and so overrides it. A figure too long for the card
  // is cut to one line.
  return (
    <Pressable onPress={onPress} style={[styles.card, style]} testID={testID}>
      <View style={styles.titleLine}>
        <Text>{title}</Text>
        <Icon color="iconSecondary" Icon={Info} size={16} />
      </View>
      <Text color={color} font="InterMedium" numberOfLines={1} variant="h4">
        {text}
      </Text>
    </Pressable>
  );
}

export type ScrollViewRef = RefObject<ScrollView | null>;

type SectionProps = {
  children: ReactNode;
  /** The inputs inside: an error under one of them opens the section. */
  inputs?: { fields: readonly BotFormField[]; form: BotForm };
  /**
   * Belongs to the caller. It is read when the scroll is due and not when the section opens, so a
   * scroll view that has gone by then is skipped.
   */
  scrollViewRef: ScrollViewRef;
  testID: string;
  title: string;
};

/** The card at the end of a form that opens, and then scrolls into view. */
export function BotFormSection({ children, inputs, scrollViewRef, testID, title }: SectionProps) {
  const styles = useStyles(sheet);
  const card = useRef<ComponentRef<typeof Accordion>>(null);
  // The pending scroll; a ref, because changing it must not cause a render.
  const scrolling = useRef<ReturnType<typeof setTimeout>>(undefined);
  const { fields, form } = inputs ?? {};

  const onStateChange = (isOpen: boolean) => {
    // Closing the section within OPENING cancels its scroll; otherwise the form would still jump
    // to its end. Opening it again starts the wait afresh.
    clearTimeout(scrolling.current);
    // Scrolling at once would aim at the end as it was before the panel had its height.
    if (isOpen) scrolling.current = setTimeout(() => scrollViewRef.current?.scrollToEnd(), OPENING);
  };
  // The effect only ever opens the section, so one that the user opened stays open when its errors
  // go. The fields should be the same array from render to render: a new one runs this again, and
  // with an error still present it would reopen a section that the user has closed.
  useEffect(() => {
    const openFor = (hasError: (name: BotFormField) => unknown) => {
      if (fields?.some(hasError)) card.current?.setIsOpen(true);
    };
    // Errors that are there already need this first look, since the subscription tells only of
    // later changes.
    openFor((name) => form?.getFieldState(name).invalid);
    // The unsubscribe function returned here is the effect's cleanup. For a section without inputs
    // it is undefined, which React accepts.
    return form?.subscribe({
      formState: { errors: true },
      callback: ({ errors }) => openFor((name) => errors?.[name]),
    });
  }, [fields, form]);

  return (
    <Accordion
      onStateChange={onStateChange}
      panel={children}
      ref={card}
      style={styles.section}
      testID={testID}
    >
      <Accordion.Header style={styles.header}>
        <Accordion.Title font="InterMedium">{title}</Accordion.Title>
      </Accordion.Header>
    </Accordion>
  );
}

/**
 * Hiding the section's overflow clips the panel to the rounded corners.
 */
const sheet = Styles.create(({ theme }) => ({
  card: { backgroundColor: theme.color.bgLayer1, borderRadius: RADIUS.m, padding: SPACE.m },
  grow: { flex: 1 },
  header: { minHeight: SPACE.xl },
  option: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s },
  section: { borderRadius: RADIUS.m, overflow: 'hidden' },
  titleLine: { alignItems: 'center', flexDirection: 'row', gap: SPACE.xs },
}));
