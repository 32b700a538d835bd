/*
 * Drives the window's history and checks that going back ends in one event, with the address
 * unchanged.
 */
import { TestBed } from '@angular/core/testing';
import { waitFor } from '../testing/wait-for';
import { AddressBar } from './address-bar';

describe('the browser’s history', () => {
  it('takes the back button for the back key and stays on the app’s entry', async () => {
    const addressBar = TestBed.inject(AddressBar);
    expect(addressBar.open()).toBe('');
    addressBar.write('/app/dashboard');
    expect(document.defaultView!.location.hash).toBe('#/app/dashboard');
    const backKey = vi.fn();
    document.addEventListener('backbutton', backKey);
    // This arrives at 'base', from where the listener that open() has added goes forward; the
    // event comes only on arrival at 'app', hence the wait.
    document.defaultView!.history.back();
    await waitFor(() => expect(backKey).toHaveBeenCalledOnce());
    expect(document.defaultView!.history.state).toBe('app');
    expect(document.defaultView!.location.hash).toBe('#/app/dashboard');
  });
});
