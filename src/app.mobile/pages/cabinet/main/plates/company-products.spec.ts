/*
 * Runs readByKind against a fake bank and checks what it yields for the kinds of products. The
 * read helper subscribes, gathers the answers into one record of product ids by kind and returns
 * it with the fake's request counter. It reads that record right after subscribing, so the fake
 * has to answer synchronously.
 */
import { toArray } from 'rxjs';

import { keepOptions } from 'corvane/core/options/keep-options.testing';
import { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { createProductService } from 'corvane/products/core/fake-bank.testing';
import { ProductModuleOptions } from 'corvane/products/options/product-module.options';
import { readByKind } from './company-products';

const { Instance: options } = ProductModuleOptions;
keepOptions(options);

describe('the products of the main page', () => {
  const read = (bank: Record<string, unknown>) => {
    const { service, count } = createProductService(bank);
    const kinds: Record<string, string[] | undefined> = {};
    readByKind(service)
      .pipe(toArray())
      .subscribe((answers) => answers.forEach(({ kind, products }) => (kinds[kind] = products?.map(({ Id }: ProductBaseModel) => Id))));
    return { kinds, count };
  };

  it('include blocked ones, and a refusal doesn’t count as an empty list', () => {
    const { kinds } = read({
      account: [{ id: 1, status: 'block' }],
      deposit: [{ id: 2, status: 'softblock' }],
      credit: { errorCode: 5, errorText: 'Сервис недоступен' },
    });
    // The refused credits have no list, while the credit lines, which this bank has no entry for,
    // come as an empty one.
    expect(kinds).toEqual({ accounts: ['1'], deposits: ['2'], credits: undefined, creditLines: [] });
  });

  it('are not read where the bank has none', () => {
    options.ProductServiceOptions.setOptions({ offGetCredits: true, offGetDeposits: true });
    const { kinds, count } = read({ account: [{ id: 1 }] });
    expect(kinds).toEqual({ accounts: ['1'], deposits: [], credits: [], creditLines: [] });
    expect([count('credit'), count('deposit')]).toEqual([0, 0]);
  });
});
