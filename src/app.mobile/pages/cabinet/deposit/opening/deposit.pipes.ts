import { Pipe, PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

import { getDateLanguage } from 'corvane/core/utils/date-names';
import { PercentPaymentType, percentPaymentTypeCaptionMap } from 'corvane/products/deposits/enums/percent-payment-type.enum';

/** The name of a deposit for a list of deposits: without the word "deposit", in Russian quotes. */
@Pipe({ name: 'depositGroupName' })
export class DepositGroupNamePipe implements PipeTransform {
  transform(name?: string | null): string {
    return (name ?? '')
      .replace(/^Депозит /, '')
      .replace('"', '«')
      .replace('"', '»');
  }
}

/** When the interest is paid, in words. */
@Pipe({ name: 'depositPercentPaymentTypes' })
export class DepositPercentPaymentTypesPipe implements PipeTransform {
  constructor(private readonly _translate: TranslateService) {}

  transform(types: PercentPaymentType[], separator = ' / '): string {
    const captions = types.flatMap((type) => (percentPaymentTypeCaptionMap as Partial<Record<string, string>>)[type] ?? []);
    return captions.map((caption) => this._translate.instant(caption) as string).join(separator);
  }
}

/** An annual rate, which the bank gives in percent. */
@Pipe({ name: 'depositRate' })
export class DepositRatePipe implements PipeTransform {
  transform(rate: number | string | null | undefined, minDigits = 1, maxDigits = 2): string {
    const digits = { minimumFractionDigits: minDigits, maximumFractionDigits: maxDigits };
    return (Number(rate ?? 0) / 100).toLocaleString(getDateLanguage(), { style: 'percent', ...digits });
  }
}
