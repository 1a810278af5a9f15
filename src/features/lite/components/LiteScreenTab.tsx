import { ScreenTab, SPACE } from '#/shared/designSystem';
import { useLiteTabBarHeight } from './tabBar/useLiteTabBarHeight';

type ButtonContainerProps = Parameters<typeof ScreenTab.ButtonContainer>[0];

function ButtonContainer({ style, ...props }: ButtonContainerProps) {
  const marginBottom = useLiteTabBarHeight() + SPACE.xl;
  return <ScreenTab.ButtonContainer {...props} style={[{ marginBottom }, style]} />;
}

/** `ScreenTab` for what stands in place of a lite tab: its buttons keep clear of the floating bar. */
export const LiteScreenTab = Object.assign(
  (props: Parameters<typeof ScreenTab>[0]) => <ScreenTab {...props} />,
  { ButtonContainer, Content: ScreenTab.Content },
);
