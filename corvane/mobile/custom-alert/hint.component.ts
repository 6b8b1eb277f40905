/*
 * Draws a button around the projected content and, on a tap, shows the translated hint in an alert
 * with a single cancel button. Without a hint nothing is drawn, not even the projected content.
 * The tap stops at the button, so a clickable row around it doesn't react as well.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

import { AlertController } from 'corvane/core/modals/alert-controller';
import { toSafeMarkup } from 'corvane/core/modals/alert-markup';

/** Explains a field in the interface kit's alert. The caller draws the "?" itself. */
@Component({
  selector: 'kw-hint',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  template: `
    @if (hint) {
      <button type="button" class="hint" [attr.aria-label]="'Подсказка' | translate" (click)="showAlert(); $event.stopPropagation()">
        <span class="hint__badge"><ng-content /></span>
      </button>
    }
  `,
  styleUrl: './hint.scss',
})
export class HintComponent {
  @Input() hint?: string;

  constructor(
    private readonly _alertController: AlertController,
    private readonly _sanitizer: DomSanitizer,
    private readonly _translate: TranslateService,
  ) {}

  /**
   * The texts are translated at the tap, so they follow the language in use at that moment. By
   * default `instant` returns the key itself when it has no translation.
   */
  async showAlert(): Promise<void> {
    // Each tap creates an alert of its own, which is presented only once `create` has resolved.
    const alert = await this._alertController.create({
      message: toSafeMarkup(this._sanitizer, this._translate.instant(this.hint ?? '')),
      buttons: [{ text: this._translate.instant('Понятно'), role: 'cancel' }],
      cssClass: 'hint-alert',
    });
    await alert.present();
  }
}
