/** The shapes of a share picture, as the image service knows them. */
export enum ModalShareOrientation {
  Square = 'square',
  Vertical = 'vertical',
}
