import { Screen, ScreenTab } from '#/shared/designSystem';
import { ConvertScreenContent } from '../components/ConvertScreenContent';

/** The tab of the pro app. */
export function ConvertScreenTab() {
  return <ConvertScreenContent Screen={ScreenTab} />;
}

/** The same for the lite app, which has no such tab. */
export function ConvertScreenStack() {
  return <ConvertScreenContent Screen={Screen} />;
}
