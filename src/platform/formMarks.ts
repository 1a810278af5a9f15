// What views say about themselves to those who fill a form by keys, and while it is being sent.

/** Properties of a button that is a field: it shows a choice, and opens what offers others. */
export const FIELD = { dataSet: { field: '' } } as object;

/** The same for the currency beside an amount: it stands already, so Enter goes on from the amount. */
export const FIELD_UNIT = { dataSet: { field: 'unit' } } as object;

/** Properties of a button that may ask for something, too: Tab stops there, but Enter goes on. */
export const TAB_STOP = { dataSet: { tabStop: '' } } as object;

/** Properties of a field with its label and the buttons that help to fill it. */
export const FIELD_FRAME = { dataSet: { fieldFrame: '' } } as object;

/** Properties of the main button of a screen or a sheet, or of the view that holds it as its first. */
export const MAIN_BUTTON = { dataSet: { mainButton: '' } } as object;

/** Properties of each of several main buttons: the Enter key leads to the first, and presses none. */
export const MAIN_BUTTON_OF_SEVERAL = { dataSet: { mainButton: 'ofSeveral' } } as object;

/** Properties of a view that stands still alone, on a screen that has more to do. */
export const STANDS_ALONE = { dataSet: { standsAlone: '' } } as object;

/** Properties of a view that is needed until there is an answer, such as a captcha. */
export const GOES_ON = { dataSet: { goesOn: '' } } as object;

/** What stands still as one, and within which keys lead from field to field. */
export const FORM_PLACE = ':is([data-stands-alone],[data-container=screen],[role=dialog])';
