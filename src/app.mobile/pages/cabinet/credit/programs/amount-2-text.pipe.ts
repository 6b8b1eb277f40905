import { Pipe, PipeTransform } from '@angular/core';

/** Each name stands for a thousand times more than the one before. Larger amounts are counted in the last one. */
const EAmountGroups = ['', 'тыс.', 'млн.', 'млрд.'];

/** A large amount in Russian words, such as "5 млн.". Smaller digits are left out. */
@Pipe({ name: 'amount2text' })
export class Amount2TextPipe implements PipeTransform {
  transform(value: number): string {
    const groups = Math.min(this.divideGroups(value, 0), EAmountGroups.length - 1);
    return `${Math.trunc(value / 1000 ** groups)} ${EAmountGroups[groups]}`;
  }

  divideGroups(amount: number, groupsCount: number): number {
    const rest = Math.trunc(amount / 1000);
    return rest ? this.divideGroups(rest, groupsCount + 1) : groupsCount;
  }
}
