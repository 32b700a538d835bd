import type { Page } from '@playwright/test';
import { button, openFromMenu } from './on-screen';
import { expect } from './simulator';

export const step = (page: Page) => page.locator('.step-title');
export const field = (page: Page, name: string) => page.getByRole('textbox', { name });
export const radio = (page: Page, name: string | RegExp) => page.getByRole('radio', { name });

/** To the step of this title, until the one before has left. */
export async function goOn(page: Page, next: string): Promise<void> {
  await button(page, 'Next').click();
  await expect(step(page)).toHaveText(next);
  await expect(page.locator('app-add-network app-view-slot > :not([hidden])')).toHaveCount(1);
}

/** By the header: most steps have a button of that name, too. */
export const goBack = (page: Page) => button(page.locator('ion-header'), 'Back').click();

/** From the home screen to the step after the name. */
export async function begin(page: Page, name: string, type: string, next: string): Promise<void> {
  await button(page, 'Add Network').click();
  await field(page, 'Name').fill(name);
  await radio(page, type).click();
  await goOn(page, next);
}

export async function edit(page: Page, network: string | RegExp): Promise<void> {
  await openFromMenu(page, 'Networks');
  await button(page.locator('app-networks-list'), network).click();
  await button(page, 'Edit Network').click();
}
