/*
 * Checks contact picking on Android with a fake native bridge in place of the phone. Each test
 * sets `pick`, whose result the fake `nativePromise` wraps as the plugin's answer, and then
 * compares what the module under test returns.
 */
import { Capacitor } from '@capacitor/core';

describe('the address book of an Android phone', () => {
  let pick: () => unknown;
  let book: typeof import('./picked-contact');

  beforeEach(async () => {
    // Capacitor reports the platform as "android" when this global exists.
    vi.stubGlobal('androidBridge', {});
    Object.assign(Capacitor, {
      PluginHeaders: [{ name: 'Contacts', methods: [{ name: 'pickContact', rtype: 'promise' }] }],
      // `pick` is called inside an async function, so an error thrown by it becomes a rejected
      // promise, as a native refusal would.
      nativePromise: async () => ({ contact: pick() }),
    });
    // The plugin checks the phone's abilities when its module is loaded, so the import comes last.
    book = await import('./picked-contact');
  });

  afterEach(() => {
    vi.unstubAllGlobals();
    Object.assign(Capacitor, { PluginHeaders: undefined, nativePromise: undefined });
  });

  // Two numbers, so that the cases show which one is taken: the first, with its leading 8 turned
  // into 7.
  const phones = [{ number: '8 (900) 123-45-67' }, { number: '+7 900 000-00-00' }];

  it.each([
    ['the name on show and the first phone', { name: { display: 'Мария', given: 'М' }, phones }, { name: 'Мария', phone: '79001234567' }],
    ['the parts of a name', { name: { display: null, given: null, family: 'Зимина' }, phones }, { name: 'Зимина', phone: '79001234567' }],
    ['ten digits', { phones: [{ number: '900 123 45 67' }] }, { name: '', phone: '79001234567' }],
    ['a foreign number as it is', { phones: [{ number: '+375 29 123-45-67' }] }, { name: '', phone: '+375 29 123-45-67' }],
    ['nobody without a phone', { name: { display: 'Мария' }, phones: [] }, undefined],
  ])('gives %s', async (_, contact, expected) => {
    pick = () => contact;
    expect(book.canPickContact()).toBe(true);
    expect(await book.pickContact()).toEqual(expected);
  });

  it('returns nothing when the user denies access', async () => {
    pick = () => {
      throw new Error('Denied');
    };
    expect(await book.pickContact()).toBeUndefined();
  });
});
