import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonSpinner } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';

/** Shown instead of a page's content until the content is loaded. */
@Component({
  selector: 'app-page-loader',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [IonSpinner, TranslatePipe],
  template: `<div class="container"><ion-spinner name="dots" [attr.aria-label]="'Загрузка' | translate" /></div>`,
  styles: `
    .container {
      position: absolute;
      top: 0;
      right: 0;
      left: 0;
      display: flex;
      align-items: center;
      justify-content: center;
      width: 100%;
      height: 100%;
      background: var(--background);
    }

    ion-spinner {
      width: var(--space-12);
      height: var(--space-12);
      color: var(--brand);
    }
  `,
})
export class PageLoaderComponent {}
