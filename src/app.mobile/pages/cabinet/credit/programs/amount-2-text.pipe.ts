import { Pipe, PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

/** Each name stands for a thousand times more than the one before. Larger amounts are counted in the last one. */
const EAmountGroups = ['', 'тыс.', 'млн.', 'млрд.'];

/** A large amount in words, such as "5 млн.". Smaller digits are left out. */
@Pipe({ name: 'amount2text', pure: false })
export class Amount2TextPipe implements PipeTransform {
  constructor(private readonly _translate: TranslateService) {}

  transform(value: number): string {
    const groups = Math.min(this.divideGroups(value, 0), EAmountGroups.length - 1);
    const rest = Math.trunc(value / 1000 ** groups);
    return groups ? `${rest} ${this._translate.instant(EAmountGroups[groups])}` : String(rest);
  }

  divideGroups(amount: number, groupsCount: number): number {
    const rest = Math.trunc(amount / 1000);
    return rest ? this.divideGroups(rest, groupsCount + 1) : groupsCount;
  }
}
