import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Texts } from '../../messages/texts';
import { TransitionService } from '../../navigation/transition-service';
import { type ListedItem, ListCardViewController } from './list-card-view';

@Component({
  imports: [ListCardViewController],
  template: `
    <app-list-card-view
      headerName="APS"
      emptyListMessage="NONE"
      cellState="app.ap-details"
      seeAllState="app.aps-list"
      [paramsOption]="{ totalOfAps: list().total }"
      [headerLinkTemplate]="link"
      [items]="list().items"
      [totalNumberOfItems]="list().total"
      [refreshing]="list().refreshing ?? false"
      [hasFailed]="list().hasFailed ?? false"
    >
      <ng-template let-item>{{ item.id }}</ng-template>
    </app-list-card-view>
    <ng-template #link><button>groups</button></ng-template>
  `,
})
class Host {
  readonly list = signal<List>({ items: [], total: 0 });
}

interface List {
  items: ListedItem[];
  total: number;
  refreshing?: boolean;
  hasFailed?: boolean;
}

const items = (count: number) => Array.from({ length: count }, (_, index) => ({ id: `ap${index + 1}` }));

async function show(list: List) {
  const stateGo = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      { provide: Texts, useValue: new Texts({ APS: '{count} APs' }) },
      { provide: TransitionService, useValue: { stateGo } },
    ],
  });
  const page = TestBed.createComponent(Host);
  page.componentInstance.list.set(list);
  page.detectChanges();
  const element = page.nativeElement as HTMLElement;
  return {
    stateGo,
    text: element.innerHTML
      .replace(/<[^>]*>/g, ' ')
      .trim()
      .split(/\s+/)
      .join(' '),
    buttons: element.querySelectorAll('button'),
  };
}

it.each<[string, List, string]>([
  ['waiting', { items: items(2), total: 2, refreshing: true }, ''],
  ['rows', { items: items(2), total: 5 }, '5 APs groups ap1 ap2'],
  ['more than the card shows', { items: items(2), total: 6 }, '6 APs groups ap1 ap2 SEE_ALL'],
  ['none', { items: [], total: 0 }, 'NONE groups'],
  ['no answer', { items: [], total: 0, hasFailed: true }, 'ERROR'],
  ['rows without their states', { items: items(1), total: 1, hasFailed: true }, '1 APs groups ERROR ap1'],
])('%s', async (_, list, shown) => {
  expect((await show(list)).text).toBe(shown);
});

it('a row opens its AP, the last line the whole list', async () => {
  const ap = { id: '5017', serialNumber: '5017', provisioningData: { name: 'AP-1' }, venue: { name: 'hall' } };
  const { stateGo, buttons } = await show({ items: [ap], total: 6 });
  buttons[1]!.click();
  expect(stateGo).toHaveBeenLastCalledWith('app.ap-details', { id: '5017', apName: 'AP-1', venueId: 'hall' });
  buttons[2]!.click();
  expect(stateGo).toHaveBeenLastCalledWith('app.aps-list', { totalOfAps: 6 });
});
