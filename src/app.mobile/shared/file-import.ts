import { Directive, ElementRef, inject, ViewChild } from '@angular/core';
import { Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { CompanyNoticesService } from 'corvane/user/company-notices.service';

/** Uploads one file at a time. The button that starts it belongs to the page; the subclass's template has the hidden field `#picker`. */
@Directive()
export abstract class FileImport {
  protected isBusy = false;
  protected readonly _modals = inject(IModalService);
  protected readonly _notices = inject(CompanyNoticesService);
  protected readonly _router = inject(Router);

  @ViewChild('picker', { static: true }) private readonly _picker?: ElementRef<HTMLInputElement>;
  private readonly _translate = inject(TranslateService);

  chooseFile(): void {
    if (!this.isBusy) this._picker?.nativeElement.click();
  }

  protected abstract load(file: File): void;

  protected take(input: HTMLInputElement): void {
    const [file] = input.files ?? [];
    // Otherwise the same file couldn't be chosen again after it was corrected.
    input.value = '';
    if (file) this.load(file);
  }

  protected getText(key: string): string {
    return key && (this._translate.instant(key) as string);
  }
}
