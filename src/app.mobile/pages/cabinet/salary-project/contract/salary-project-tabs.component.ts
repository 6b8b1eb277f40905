/*
 * Defines the sections of a contract that show only a translated title. The shared base class
 * accepts a model and signals the end of a section through _destroyed, so that a subclass can tie
 * its subscriptions to it.
 */
import { ChangeDetectionStrategy, Component, Directive, Input, OnDestroy } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ReplaySubject } from 'rxjs';

/** A section of a contract. */
@Directive()
export abstract class SalaryProjectTabBaseComponent<TModel = unknown> implements OnDestroy {
  @Input() model?: TModel;

  /** Also for whoever begins to listen when the section is gone already. */
  protected readonly _destroyed = new ReplaySubject<void>(1);

  ngOnDestroy(): void {
    // The value has to come before the completion: takeUntil, for one, stops at a value and
    // ignores a notifier that merely completes.
    this._destroyed.next();
    this._destroyed.complete();
  }
}

@Directive()
export abstract class SalaryProjectDocsBaseComponent extends SalaryProjectTabBaseComponent {}

@Directive()
export abstract class SalaryProjectInfoBaseComponent extends SalaryProjectTabBaseComponent {}

@Component({
  selector: 'salary-project-docs',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  template: `{{ 'Документы' | translate }}`,
})
export class SalaryProjectDocsMobileComponent extends SalaryProjectDocsBaseComponent {}

@Component({
  selector: 'salary-project-info',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  template: `{{ 'Как подключить' | translate }}`,
})
export class SalaryProjectInfoMobileComponent extends SalaryProjectInfoBaseComponent {}
