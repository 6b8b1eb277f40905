import { ChangeDetectionStrategy, Component } from '@angular/core';

import { DrawnIcon } from './drawn-icon';
import { drawings } from './drawings';

/** One of the app's own icons, in the colour that the page sets. To react to a tap, listen for the element's click. */
@Component({
  selector: 'app-custom-icon',
  changeDetection: ChangeDetectionStrategy.Eager,
  templateUrl: './custom-icon.component.html',
  styleUrl: './custom-icon.component.scss',
})
export class CustomIconComponent extends DrawnIcon {
  protected readonly drawings = drawings;
}
