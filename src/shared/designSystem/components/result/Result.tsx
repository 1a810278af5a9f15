/*
 * Lays out a centred outcome from parts that fit themselves to the block around them. Result picks
 * a set of measures by its size and hands it down through ResultContext, where the icon, title and
 * text read it, so that a caller names the size once. Props given to a part come after the
 * measured ones and win over them, while its style is added to the preset one.
 */
import { createContext, type FunctionComponent, use } from 'react';
import { View, type ViewProps } from 'react-native';
import { OUTCOME } from '#/platform/foundMarks';
import { Styles } from '../../core/style/Styles';
import { SPACE } from '../../core/theme/tokens';
import { Icon, type IconProps } from '../icon/Icon';
import { ModalTitleIdContext, modalResultTitleId } from '../modal/ModalTitleIdContext';
import { Text, type TextProps } from '../text/Text';
import type { TextVariant } from '../text/textVariantToStyle';

type ResultSize = 's' | 'l' | 'xl';

export type ResultProps = ViewProps & { size?: ResultSize };

type Measures = { icon: number; title: TextVariant; text: TextVariant; gap: number };

/**
 * Holds for a block without a size and for parts outside any block. No `ResultSize` names it, so
 * its icon of 48 comes only from leaving the size out.
 */
const standard: Measures = { icon: 48, title: 'h4', text: 'body', gap: SPACE.s };

const measures: Record<ResultSize, Measures> = {
  s: { icon: 32, title: 'h5', text: 'body-s', gap: SPACE.xs },
  l: { icon: 64, title: 'h3', text: 'body', gap: SPACE.s },
  xl: { icon: 64, title: 'h2', text: 'body-l', gap: SPACE.m },
};

/** The measures that a block shares with its parts. */
export const ResultContext = createContext<Measures | undefined>(undefined);

function useMeasures(): Measures {
  return use(ResultContext) ?? standard;
}

/** An outcome in the middle of a screen, list or modal: an icon, a title, a text and buttons. */
export function Result({ size, style, ...props }: ResultProps) {
  const own = size ? measures[size] : standard;
  return (
    <ResultContext value={own}>
      <View {...props} style={[styles.block, { gap: own.gap }, style]} />
    </ResultContext>
  );
}

/**
 * Gives nothing without a drawing. The variants preset one, but on a plain Result the caller has
 * to pass it.
 */
function ResultIcon({ Icon: Drawing, style, ...props }: Partial<IconProps>) {
  const { icon } = useMeasures();
  return Drawing ? (
    <Icon Icon={Drawing} size={icon} {...props} style={[styles.icon, style]} />
  ) : null;
}

function ResultTitle({ style, ...props }: TextProps) {
  // Within a modal the title gets an id derived from the modal's own; where no modal id is given,
  // it has none. An id among the props replaces either.
  const modalId = use(ModalTitleIdContext);
  return (
    <Text
      accessibilityRole="header"
      id={modalId && modalResultTitleId(modalId)}
      variant={useMeasures().title}
      {...OUTCOME}
      {...props}
      style={[styles.text, style]}
    />
  );
}

function ResultText({ style, ...props }: TextProps) {
  return <Text variant={useMeasures().text} {...props} style={[styles.text, style]} />;
}

/**
 * Looks at the children first, so that a caller such as ResultSimple can pass on absent ones
 * without the top padding leaving a gap.
 */
function ResultButtonContainer({ children, style, ...props }: ViewProps) {
  return children ? (
    <View {...props} style={[styles.buttons, style]}>
      {children}
    </View>
  ) : null;
}

Result.Icon = ResultIcon;
Result.Title = ResultTitle;
Result.Text = ResultText;
Result.ButtonContainer = ResultButtonContainer;

/** A result block whose icon is preset. */
export type ResultMember = FunctionComponent<ResultProps> & {
  Icon: FunctionComponent<Partial<IconProps>>;
  Title: FunctionComponent<TextProps>;
  Text: FunctionComponent<TextProps>;
  ButtonContainer: FunctionComponent<ViewProps>;
};

const styles = Styles.create({
  block: { alignItems: 'center', paddingHorizontal: SPACE.l, paddingVertical: SPACE.l },
  icon: { marginBottom: SPACE.s },
  // An address has no place to break at.
  text: { maxWidth: 'min(360px, 100%)', overflowWrap: 'anywhere', textAlign: 'center' } as object,
  buttons: {
    alignItems: 'center',
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: SPACE.s,
    justifyContent: 'center',
    paddingTop: SPACE.l,
  },
});
