/** Spreads the values over a track at equal distances. Each entry also has the difference to the next value. */
export class RangeData {
  readonly configRangeOption: Record<string, [value: number, step: number]> = {};

  constructor(list: number[]) {
    const values = [...list].sort((first, second) => first - second);
    const last = values.length - 1;
    const positionStep = 100 / last;
    values.forEach((value, index) => {
      const position = index === 0 ? 'min' : index === last ? 'max' : `${index * positionStep}%`;
      this.configRangeOption[position] = [value, index === last ? 0 : values[index + 1] - value];
    });
  }
}
