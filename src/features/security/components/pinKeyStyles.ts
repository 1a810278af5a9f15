/*
 * Styles a key whose radius exceeds half its height, rounding its ends.
 */
import { Styles } from '#/shared/designSystem';

export const pinKeyStyles = Styles.create({
  key: {
    alignItems: 'center',
    borderRadius: 56,
    flex: 1,
    height: 56,
    justifyContent: 'center',
    marginBottom: 8,
  },
});
