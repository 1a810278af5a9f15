/** Several marks on one view. By themselves, the properties of one would take the place of the others. */
export function marksJoin(...marks: (object | false)[]): object {
  const sets = marks.map((mark) => (mark as { dataSet?: object }).dataSet);
  return { dataSet: Object.assign({}, ...sets) };
}
