/*
 * Draws a navigation bar with its own back button and a translated heading. The bar's built-in
 * back button is switched off, so a tap sends an event and the parent decides where to go.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';

/** The bar of a page that itself says what "back" does. */
@Component({
  selector: 'atms-bar',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomIconComponent, KwNavigateBarModule, TranslatePipe],
  template: `
    <kw-navbar [custom]="true" [showBack]="false">
      <button type="button" [attr.aria-label]="'Назад' | translate" (click)="back.emit()">
        <app-custom-icon name="arrow_left" width="20" height="20" color="currentColor" />
      </button>
      <h1>{{ heading | translate }}</h1>
    </kw-navbar>
  `,
  styles: `
    button {
      display: grid;
      flex: none;
      place-items: center;
      width: var(--touch-target);
      height: var(--touch-target);
    }

    h1 {
      flex: 1 1 0;
      min-width: 0;
      padding: 0 var(--space-1);
      font: var(--font-subtitle);
      overflow-wrap: anywhere;
    }
  `,
})
export class AtmsBarComponent {
  /**
   * Also serves as the translation key, so a parent passes the untranslated text.
   */
  @Input() heading = 'Отделения и банкоматы';
  /**
   * Nothing happens on a tap unless the parent listens.
   */
  @Output() readonly back = new EventEmitter<void>();
}
