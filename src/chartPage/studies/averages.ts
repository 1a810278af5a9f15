// Moving values over columns. What isn't defined yet, such as the first values of an average, is NaN.

/** Where the values begin: earlier ones are NaN. */
function firstOf(values: Float64Array): number {
  const index = values.findIndex((value) => !Number.isNaN(value));
  return index < 0 ? values.length : index;
}

export function simpleAverage(values: Float64Array, length: number): Float64Array {
  const result = new Float64Array(values.length).fill(Number.NaN);
  const first = firstOf(values);
  let sum = 0;
  for (let index = first; index < values.length; index++) {
    sum += values[index]!;
    if (index - first >= length) sum -= values[index - length]!;
    if (index - first >= length - 1) result[index] = sum / length;
  }
  return result;
}

/** Begins with the simple average; each later value moves by `share` towards the newest one. */
function movingAverage(values: Float64Array, length: number, share: number): Float64Array {
  const result = new Float64Array(values.length).fill(Number.NaN);
  const start = firstOf(values) + length - 1;
  if (start >= values.length) return result;
  let average = 0;
  for (let index = start - length + 1; index <= start; index++) average += values[index]! / length;
  result[start] = average;
  for (let index = start + 1; index < values.length; index++) {
    average += (values[index]! - average) * share;
    result[index] = average;
  }
  return result;
}

export function exponentialAverage(values: Float64Array, length: number): Float64Array {
  return movingAverage(values, length, 2 / (length + 1));
}

export function smoothedAverage(values: Float64Array, length: number): Float64Array {
  return movingAverage(values, length, 1 / length);
}

/** The average distance of the last values from a centre. */
export function spread(
  values: Float64Array,
  centers: Float64Array,
  length: number,
  distance: 'absolute' | 'square',
): Float64Array {
  return values.map((_, index) => {
    const center = centers[index]!;
    if (Number.isNaN(center)) return Number.NaN;
    let sum = 0;
    for (let back = 0; back < length; back++) {
      const difference = values[index - back]! - center;
      sum += distance === 'square' ? difference * difference : Math.abs(difference);
    }
    return distance === 'square' ? Math.sqrt(sum / length) : sum / length;
  });
}

/** The largest of the last values, or with a `sign` of −1 the smallest. */
export function extreme(values: Float64Array, length: number, sign: -1 | 1): Float64Array {
  const result = new Float64Array(values.length).fill(Number.NaN);
  /** Places whose value may still become the extreme; their values fall. */
  const places: number[] = [];
  let head = 0;
  const first = firstOf(values);
  for (let index = first; index < values.length; index++) {
    while (places.length > head && values[places.at(-1)!]! * sign <= values[index]! * sign) {
      places.pop();
    }
    places.push(index);
    if (places[head]! <= index - length) head++;
    if (index - first >= length - 1) result[index] = values[places[head]!]!;
  }
  return result;
}
