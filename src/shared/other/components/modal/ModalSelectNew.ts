/** Both names stand for the same modal. */
export { ModalSelect as ModalSelectNew } from './ModalSelect';
