/*
 * Checks when requisites count as another payee's, and that `onOther` emits just at such a change.
 * An owner starts out empty and gets its payee in one of three ways: `set` and `take` store a
 * known one, `note` one typed by hand. Then a name is typed or chosen, and the emissions are
 * counted.
 */
import { RequisitesOwner } from './requisites-owner';

describe('the requisites in a form', () => {
  it.each([
    ['another name', 'ООО «Мир»', 'ООО «Лес»', true],
    ['the same company, written otherwise', 'ООО «Мир»', 'Общество с ограниченной ответственностью "МИР"', false],
    ['an emptied name', 'ООО «Мир»', '', true],
    ['a first name, above requisites written by hand', undefined, 'ООО «Лес»', false],
  ])('under %s belong to another payee: %s', (_, owner, name, expected) => {
    const requisites = new RequisitesOwner();
    const others = vi.fn();
    requisites.onOther.subscribe(others);
    requisites.set(owner);
    // This call also changes the owner: when it returns true, the former payee is already
    // forgotten. That's why the second call below gives false in those rows.
    expect(requisites.isOther(name)).toBe(expected);
    expect(others).toHaveBeenCalledTimes(expected ? 1 : 0);
    // Requisites typed next belong to the new payee.
    expect(requisites.isOther('ООО «Сад»')).toBe(!expected && !!owner);
  });

  // Choosing compares whole names, while typing allows corrections. 'Мира' keeps all three letters
  // of 'Мир' and passes; 'Лес' keeps none of them, so it is another payee.
  it.each([
    ['somebody else is chosen', (requisites: RequisitesOwner) => requisites.take('ООО «Лес»'), 1],
    ['the same one is chosen', (requisites: RequisitesOwner) => requisites.take('ООО «МИР»'), 0],
    ['another name is written in its place', (requisites: RequisitesOwner) => requisites.isOther('Л'), 1],
    ['another name is pasted over it', (requisites: RequisitesOwner) => requisites.isOther('ООО «Лес»'), 1],
    ['its name is corrected', (requisites: RequisitesOwner) => requisites.isOther('ООО «Мира»'), 0],
    ['its name is written in full', (requisites: RequisitesOwner) => requisites.isOther('АО «Торговый дом "Мир"»'), 0],
    ['a part of its name is taken back', (requisites: RequisitesOwner) => requisites.isOther('ООО «'), 0],
  ])('report whether a payee typed by hand was replaced: %s', (_, act, times) => {
    const requisites = new RequisitesOwner();
    const others = vi.fn();
    requisites.onOther.subscribe(others);
    requisites.isOther('ООО «Мир»');
    // Without this step nothing would be reported, because `isOther` alone doesn't remember a
    // first name.
    requisites.note('ООО «Мир»');
    act(requisites);
    expect(others).toHaveBeenCalledTimes(times);
  });

  it.each([
    ['a name takes the place of the INN', '7707083893'],
    ['a name takes the place of the INN with its caption', 'ИНН 7707083893'],
    ['the name is added to the legal form', 'ООО'],
  ])('stay when %s under which they were entered', (_, former) => {
    // An INN isn't noted as a name, so there is no former payee with whom the new name could be
    // compared.
    const requisites = new RequisitesOwner();
    requisites.note(former);
    expect(requisites.isOther('ООО «Мир»')).toBe(false);
  });

  it('report another payee only when there was one before', () => {
    const requisites = new RequisitesOwner();
    const others = vi.fn();
    requisites.onOther.subscribe(others);
    // The first name has no predecessor and the second is the same company, so only the third one
    // emits.
    for (const name of ['ООО «Мир»', 'ООО «Мир»', 'ООО «Лес»']) requisites.take(name);
    expect(others).toHaveBeenCalledTimes(1);
  });
});
