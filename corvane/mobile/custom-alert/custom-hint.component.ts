import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { toMarkup } from 'corvane/core/modals/alert-markup';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import { CustomAlertComponent } from './custom-alert.component';
import { HintMarkComponent } from './hint-mark.component';

/** The number of characters up to which a hint is shown in an alert. Longer ones are easier to read in a sheet. */
const shortHint = 160;

/** A "?" that explains a field or a number. A short hint opens in an alert, a long one in a sheet. */
@Component({
  selector: 'app-custom-hint',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomAlertComponent, CustomModalComponent, HintMarkComponent, TranslatePipe],
  templateUrl: './custom-hint.component.html',
  styleUrl: './hint.scss',
})
export class CustomHintComponent {
  @Input() hint = '';
  /** Always opens a sheet, no matter how long the hint is. */
  @Input() hintOpenOuterTemplate = false;

  showHint = false;
  readonly toMarkup = toMarkup;

  get opensSheet(): boolean {
    return this.hintOpenOuterTemplate || (this.hint?.length ?? 0) > shortHint;
  }

  toggleHint(): void {
    this.showHint = !this.showHint;
  }
}
