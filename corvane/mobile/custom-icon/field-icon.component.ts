import { ChangeDetectionStrategy, Component } from '@angular/core';

import { DrawnIcon } from './drawn-icon';
import { fieldDrawings } from './field-drawings';

/** One of the few icons that are used in fields. */
@Component({
  selector: 'field-icon',
  changeDetection: ChangeDetectionStrategy.Eager,
  templateUrl: './custom-icon.component.html',
  styleUrl: './custom-icon.component.scss',
})
export class FieldIconComponent extends DrawnIcon {
  protected readonly drawings = fieldDrawings;
}
