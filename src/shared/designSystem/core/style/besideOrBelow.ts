import { Dimensions, type ViewStyle } from 'react-native';
import { textScale } from '#/platform/textScale';
import { Styles } from './Styles';

const styles = Styles.create({
  line: { flexWrap: 'wrap', rowGap: 0 },
  // As narrow as its longest word, beyond which it would lie over its value.
  name: { flexBasis: 'min-content' as ViewStyle['flexBasis'], flexGrow: 1 },
  value: { flexBasis: 'auto', flexShrink: 1, marginLeft: 'auto', maxWidth: '100%' },
});

const NONE: Partial<typeof styles> = {};
/** No phone has so few points, unless its user has zoomed the page. */
const NARROW = 280;

/**
 * For a line with a name and its value: in large print and on a zoomed page, a value without room beside its
 * name goes below.
 */
export function besideOrBelow(): Partial<typeof styles> {
  return textScale() > 1 || Dimensions.get('window').width < NARROW ? styles : NONE;
}
