/*
 * Wraps the design system's sized button with a fixed size and a themed background.
 */
import { ButtonSized, type ButtonSizedProps, Styles, useStyles } from '#/shared/designSystem';

/** The small button of the trade screen's controls. */
function TradeButtonRoot({ style, ...props }: ButtonSizedProps) {
  const { button } = useStyles(sheet);
  // `size` stands after the spread, so a caller can't change it; a caller's `style` still wins.
  return <ButtonSized {...props} size="s" style={[button, style]} />;
}

export const TradeButton = Object.assign(TradeButtonRoot, { Text: ButtonSized.Text });

const sheet = Styles.create(({ theme }) => ({
  button: {
    backgroundColor: theme.color[theme.type === 'dark' ? 'bgLayer2' : 'bgLayer3'],
    borderRadius: 6,
    justifyContent: 'flex-start',
  },
}));
