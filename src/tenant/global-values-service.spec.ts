import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Settings } from '../reference/settings';
import { GlobalValuesService } from './global-values-service';

describe('the global values', () => {
  let values: GlobalValuesService;

  const load = (reply: string, status = 200) => {
    values.init();
    const request = TestBed.inject(HttpTestingController).expectOne('/global_values.json');
    expect(values.isLoaded()).toBe(true);
    request.flush(reply, { status, statusText: 'So' });
    return values.getPromise();
  };
  const links = () => [values.getContactSupportUrl(), values.getContactSalesUrl(), values.getZpxTwitterUrl()];

  beforeEach(() => {
    const settings = { links: { support: 'https://support.test', help: 'https://contact.test' } };
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting(), { provide: Settings, useValue: settings }],
    });
    values = TestBed.inject(GlobalValuesService);
  });

  it('have their defaults where the service says nothing', async () => {
    expect(links()).toEqual(['https://support.test', undefined, undefined]);
    await load('null');
    expect(links()).toEqual(['https://support.test', 'https://contact.test', '']);
    expect(values.getMaxRowsToExportAtSessionsInventoryReport()).toBe('20000');
    expect(values.getZovAvailability()).toBe(true);
  });

  it('are what the service says, also after a later load has failed', async () => {
    await load('{"contact-support-url":"https://help.test","options":["dark","zov-disabled"]}');
    await expect(load('', 500)).rejects.toBeDefined();
    expect(values.isLoaded()).toBe(false);
    expect(links()).toEqual(['https://help.test', 'https://contact.test', '']);
    expect(values.getZovAvailability()).toBe(false);
  });
});
