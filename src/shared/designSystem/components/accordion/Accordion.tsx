/*
 * Builds a card that opens and closes its content when pressed. AccordionCard holds the state and
 * hands isOpen and size down through a context, from which the parts take their sizes, the chevron
 * its turn and the content its height. Presses, calls through the ref and changes of initialIsOpen
 * all go through setIsOpen. It keeps the current value and who set it in a ref, and a copy in
 * React state for drawing.
 */
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import {
  type ReactNode,
  type Ref,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { type StyleProp, View, type ViewProps, type ViewStyle } from 'react-native';
import { motion } from '../../core/style/motion';
import { Styles } from '../../core/style/Styles';
import { useStyles } from '../../core/style/useStyles';
import { Icon, type IconProps } from '../icon/Icon';
import { Pressable, type PressableProps } from '../pressable/Pressable';
import { Text, type TextProps } from '../text/Text';
import { AccordionContent } from './AccordionContent';
import { AccordionContext, useAccordion } from './AccordionContext';
import {
  ACCORDION_ANIMATION_DURATION,
  type AccordionSize,
  accordionIconSize,
  accordionPadding,
  accordionTextVariant,
  accordionTitleVariant,
} from './accordionSize';

/**
 * Leaving setByUser out means true, so a change made that way counts as the user's and ends the
 * following of initialIsOpen.
 */
type AccordionHandle = {
  /** A change that isn't the user's is ignored once the user has made one. */
  setIsOpen: (value: boolean, setByUser?: boolean) => void;
};

export type AccordionProps = Omit<PressableProps, 'onPress' | 'style' | 'children' | 'ref'> & {
  /** Followed when it changes, until the user opens or closes the card. */
  initialIsOpen?: boolean;
  /**
   * Called for each change, whoever makes it, but not for the state at the start or for a call
   * that changes nothing.
   */
  onStateChange?: (isOpen: boolean) => void;
  /** In place of `Accordion.Content`, for content with controls: pressing it closes nothing. */
  panel?: ReactNode;
  size?: AccordionSize;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<AccordionHandle>;
  children?: ReactNode;
};

const sheet = Styles.create(({ theme }) => ({
  card: { backgroundColor: theme.color.bgLayer1, borderRadius: 8 },
  header: { alignItems: 'center', flexDirection: 'row', gap: 16 },
  headerContent: { alignItems: 'center', flex: 1, flexDirection: 'row', gap: 8 },
  title: { flexShrink: 1 },
  chevron: motion({
    transitionDuration: `${ACCORDION_ANIMATION_DURATION}ms`,
    transitionProperty: 'transform',
    transitionTimingFunction: 'linear',
  }),
}));

/** A card whose content opens below its header. */
function AccordionCard({
  initialIsOpen = false,
  onStateChange,
  panel,
  size = 'm',
  style,
  ref,
  children,
  ...props
}: AccordionProps) {
  const styles = useStyles(sheet);
  const [isOpen, setOpen] = useState(initialIsOpen);
  // Kept beside the state because it is up to date at once, while isOpen waits for the next
  // render: two presses before that render still open and then close the card.
  const current = useRef({ value: initialIsOpen, setByUser: false });

  const setIsOpen = (value: boolean, setByUser = true) => {
    const state = current.current;
    // An equal value returns before setByUser is recorded, so asking for the state that already
    // holds doesn't count as a choice of the user.
    if ((!setByUser && state.setByUser) || value === state.value) return;
    // Written before the callback, so a setIsOpen called from within onStateChange compares with
    // the new value.
    current.current = { value, setByUser };
    onStateChange?.(value);
    setOpen(value);
  };
  // Without dependencies the handle is renewed at each render, and so calls the latest
  // onStateChange.
  useImperativeHandle(ref, () => ({ setIsOpen }));

  // The last initialIsOpen seen. Comparing with isOpen instead would undo a change made through
  // the ref at the next render, since the prop would still hold the old value.
  const followed = useRef(initialIsOpen);
  // A layout effect, so a changed prop takes hold before the screen is painted.
  useLayoutEffect(() => {
    if (followed.current !== initialIsOpen) {
      // Noted even when setIsOpen then ignores the value for the user's sake, so each change of
      // the prop is tried once.
      followed.current = initialIsOpen;
      setIsOpen(initialIsOpen, false);
    }
  });

  const padding = accordionPadding[size];
  // The owner's props can replace aria-expanded, but not onPress or style, which come after them.
  // With a panel this is only the header, and the card's look moves to the View around both.
  const card = (
    <Pressable
      aria-expanded={isOpen}
      {...props}
      onPress={() => setIsOpen(!current.current.value)}
      style={[{ padding }, !panel && [styles.card, style]]}
    >
      {children}
    </Pressable>
  );
  // The panel sits beside the Pressable, not inside it, so pressing a control there doesn't reach
  // the toggle. Its marginTop of 0 replaces the content's own, as the header's padding already
  // makes the gap.
  return (
    <AccordionContext value={{ isOpen, size }}>
      {panel ? (
        <View style={[styles.card, style]}>
          {card}
          <AccordionContent style={{ marginTop: 0, paddingHorizontal: padding }}>
            {panel}
          </AccordionContent>
        </View>
      ) : (
        card
      )}
    </AccordionContext>
  );
}

/**
 * The name given to useAccordion is the one that the error for a part outside an accordion
 * mentions.
 */
function Header({ children, style, ...props }: ViewProps) {
  const { isOpen, size } = useAccordion('Header');
  const styles = useStyles(sheet);
  return (
    <View {...props} style={[styles.header, style]}>
      <View style={styles.headerContent}>{children}</View>
      <View style={[styles.chevron, { transform: [{ rotate: isOpen ? '-180deg' : '0deg' }] }]}>
        <Icon color="iconPrimary" Icon={ChevronDown} size={accordionIconSize[size]} />
      </View>
    </View>
  );
}

/**
 * Given props come last and replace the defaults; a style replaces the shrinking one too, which
 * lets a long title give way to its neighbours in the row.
 */
function Title(props: TextProps) {
  const { size } = useAccordion('Title');
  const styles = useStyles(sheet);
  return (
    <Text color="textHead" style={styles.title} variant={accordionTitleVariant[size]} {...props} />
  );
}

function AccordionIcon(props: IconProps) {
  return <Icon size={accordionIconSize[useAccordion('Icon').size]} {...props} />;
}

function AccordionText(props: TextProps) {
  return <Text variant={accordionTextVariant[useAccordion('Text').size]} {...props} />;
}

/**
 * The parts are attached to the card itself, so one import gives both Accordion and
 * Accordion.Title.
 */
export const Accordion = Object.assign(AccordionCard, {
  Header,
  Title,
  Icon: AccordionIcon,
  Content: AccordionContent,
  Text: AccordionText,
});
