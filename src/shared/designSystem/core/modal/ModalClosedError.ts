/** The rejection of a presentation that ended without the modal's confirmation. */
export class ModalClosedError extends Error {
  override readonly name = 'ModalClosedError';

  constructor() {
    super('Modal was closed without confirmation');
  }
}
