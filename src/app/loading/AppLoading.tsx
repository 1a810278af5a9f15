/*
 * Fills the screen with an empty view and adds the loader after LOADER_DELAY: a start of 600 ms
 * shows none.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { Loader } from '#/shared/designSystem/components/loader/Loader';
import { Styles } from '#/shared/designSystem/core/style/Styles';

/** A start that is over sooner shows no loader, which would only flicker. */
const LOADER_DELAY = 1_000;

export function AppLoading() {
  const [isSlow, setIsSlow] = useState(false);

  useEffect(() => {
    const timer = setTimeout(() => setIsSlow(true), LOADER_DELAY);
    // An unmount before the delay is over cancels the timer, so no state is set afterwards.
    return () => clearTimeout(timer);
  }, []);

  return <View style={styles.screen}>{isSlow && <Loader size={32} />}</View>;
}

const styles = Styles.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
