/*
 * Takes the whole behaviour of the standalone search field, such as clearing and pasting, and
 * changes only the placeholder.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { SearchFormStandaloneControlComponent, searchPieces } from './search-form-standalone-control.component';

/** A search field with a translated placeholder. */
@Component({
  selector: 'search-control',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: searchPieces,
  templateUrl: './search-form-control.component.html',
  styleUrl: './search-form-control.component.scss',
})
export class SearchFormControlComponent extends SearchFormStandaloneControlComponent {
  /**
   * Translated at each read, so a new placeholder in the model needs no extra step.
   */
  override get placeholder(): string {
    return this.translate(super.placeholder);
  }
}
