import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';

import { MaskDirective } from 'corvane/form-controls/components/mask/mask.directive';
import { SearchFormStandaloneControlComponent } from './search-form-standalone-control.component';

@Component({
  selector: 'search-control',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [MaskDirective, ReactiveFormsModule, TranslatePipe],
  templateUrl: './search-form-control.component.html',
  styleUrl: './search-form-control.component.scss',
})
export class SearchFormControlComponent extends SearchFormStandaloneControlComponent {
  protected override readonly translatesPlaceholder = true;
}
