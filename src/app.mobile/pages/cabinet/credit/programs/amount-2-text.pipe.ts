import { Pipe, PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

/** By thousands; what is larger still is counted in the last of them. */
const EAmountGroups = ['', 'тыс.', 'млн.', 'млрд.'];

/** "5 млн.": a large amount in few words. What is below its leading group is left out. */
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
