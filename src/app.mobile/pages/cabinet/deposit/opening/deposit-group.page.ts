import { Directive, OnDestroy, OnInit } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { Subscription } from 'rxjs';

import { DepositsService } from 'corvane/products/deposits/deposits.service';
import { DepositProgramGroup } from 'corvane/products/deposits/programs/deposit-program-group';

/** A page about the deposit that its address names: by the code, and by the group where several bear the same one. */
@Directive()
export abstract class DepositGroupPage implements OnInit, OnDestroy {
  group?: DepositProgramGroup;
  failureText = '';

  private _reading?: Subscription;

  constructor(
    protected readonly _deposits: DepositsService,
    protected readonly _route: ActivatedRoute,
  ) {}

  ngOnInit(): void {
    this.read();
  }

  ngOnDestroy(): void {
    this._reading?.unsubscribe();
  }

  read(): void {
    const { params, queryParams } = this._route.snapshot;
    this.failureText = '';
    this._reading?.unsubscribe();
    this._reading = this._deposits.getProgramByCode(params['code'], queryParams['group']).subscribe({
      next: (group) => {
        this.group = group;
        if (!group) this.failureText = 'Банк больше не предлагает этот депозит';
      },
      error: () => (this.failureText = 'Не удалось получить условия депозита'),
    });
  }
}
