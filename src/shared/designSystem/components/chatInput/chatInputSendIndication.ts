/*
 * Creates the send button's press feedback once, for all composers.
 */
import { pressIndicationScaleFixed } from '../pressable/pressIndication';

export const chatInputSendIndication = pressIndicationScaleFixed(0.85);
