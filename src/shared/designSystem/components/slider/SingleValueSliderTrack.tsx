/*
 * Draws the common slider track 8 points high instead of 4, with rounder ends.
 */
import { Styles } from '../../core/style/Styles';
import { SliderTrack } from './SliderTrack';

export function SingleValueSliderTrack({ value }: { value: number }) {
  return <SliderTrack style={styles.track} value={value} />;
}

const styles = Styles.create({ track: { height: 8, borderRadius: 100 } });
