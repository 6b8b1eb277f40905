import { Pipe, PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

/** Working hours as the office directory writes them, with the days in the language of the interface. */
@Pipe({ name: 'worktime', pure: false })
export class WorktimePipe implements PipeTransform {
  constructor(private readonly _translate: TranslateService) {}

  transform(text = ''): string {
    return text.replace(/[а-яё]+/gi, (word) => {
      const key = word.toLowerCase();
      const translation = this._translate.instant(key) as string;
      return translation === key ? word : translation;
    });
  }
}
