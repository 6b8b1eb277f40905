import { Pipe, PipeTransform } from '@angular/core';

import { countUnits, CountUnit } from 'corvane/core/utils/count-units';

/** "21 день", "3 months". Not pure, as the user may change the language while the page is shown. */
@Pipe({ name: 'countUnits', pure: false })
export class CountUnitsPipe implements PipeTransform {
  transform(count: number | string | null | undefined, unit: CountUnit): string {
    return countUnits(Number(count ?? 0), unit);
  }
}
