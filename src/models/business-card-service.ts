import { HttpClient, HttpContext, HttpErrorResponse } from '@angular/common/http';
import { type DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, firstValueFrom, interval, mergeMap, type Observable, takeUntil, timer } from 'rxjs';
import { AppConstants } from '../reference/app-constants';
import { base64In } from '../reference/base64-in';
import { LoggerService } from '../reference/logger-service';
import { Refused } from '../reference/refused';
import { RequestFailed } from '../reference/request-failed';
import { Settings } from '../reference/settings';
import { IS_OUTSIDE_SESSION } from '../tenant/request-context';

const { PROCESS_BUSINESS_CARD_URL, TASK_STATUS_URL } = AppConstants.BUSINESS_CARD_CONSTANTS;
const MS_BETWEEN_QUESTIONS = 2000;
const MAX_QUESTIONS = 60;

const OPTIONS = { context: new HttpContext().set(IS_OUTSIDE_SESSION, true), responseType: 'text' } as const;

/** Something that stands on a card: its type is "Name", "Mobile" and so on. */
export interface CardItem {
  type: string;
  text: string;
}

/**
 * Has business cards read by a service that is not of the cloud. Its answers say who stands on a card, and lead to whoever
 * has them: the log gets no more than how far it is.
 */
@Injectable({ providedIn: 'root' })
export class BusinessCardService {
  private readonly http = inject(HttpClient);
  private readonly logger = inject(LoggerService);
  private readonly settings = inject(Settings).businessCards;

  /** Takes a JPEG as data URL, and gives the id of the task that reads it. */
  async upload(picture: string): Promise<string> {
    const form = new FormData();
    form.append('exportFormat', 'xml');
    form.append('file', fileOf(picture), 'card.jpg');
    const task = await this.ask(PROCESS_BUSINESS_CARD_URL, form);
    if (task.getAttribute('status') === 'NotEnoughCredits') throw new Refused('NOT_ENOUGH_CREDITS_BUSINESS_CARD');
    const id = task.getAttribute('id');
    if (!id) throw unreadable();
    return id;
  }

  /** Asks until the card is read, for two minutes at most and as long as the asking page is there. Gives the result's address. */
  async waitUntilRead(taskId: string, page: DestroyRef): Promise<string> {
    const task = await firstValueFrom(
      interval(MS_BETWEEN_QUESTIONS).pipe(
        mergeMap(() => this.ask(`${TASK_STATUS_URL}?taskId=${encodeURIComponent(taskId)}`)),
        filter((answer) => ['completed', 'processingfailed'].includes(statusOf(answer))),
        takeUntil(timer((MAX_QUESTIONS + 0.5) * MS_BETWEEN_QUESTIONS)),
        takeUntilDestroyed(page),
      ),
    );
    if (statusOf(task) === 'completed') return task.getAttribute('resultUrl') ?? '';
    const errorFromServer = task.getAttribute('error');
    throw errorFromServer ? new Refused('ERROR_GETTING_BUSINESS_CARD_INFO', { errorFromServer }) : unreadable();
  }

  async getResult(url: string): Promise<CardItem[]> {
    const card = elementIn(await this.send(this.http.get(url, OPTIONS)), 'document > businessCard');
    return [...card.querySelectorAll(':scope > field[type]')].map((field) => ({
      type: field.getAttribute('type')!,
      text: field.querySelector(':scope > value')?.textContent?.trim() ?? '',
    }));
  }

  private async ask(path: string, form?: FormData): Promise<Element> {
    const { account, address, password } = this.settings;
    if (!address || !account) throw new Error('No service that reads business cards is set up');
    const options = { ...OPTIONS, headers: { Authorization: `Basic ${btoa(`${account}:${password}`)}` } };
    const url = address + path;
    const answer = await this.send(form ? this.http.post(url, form, options) : this.http.get(url, options));
    const task = elementIn(answer, 'response > task');
    this.logger.debug(`Business card: ${task.getAttribute('status')}`);
    return task;
  }

  private async send(request: Observable<string>): Promise<string> {
    try {
      return await firstValueFrom(request);
    } catch (error) {
      const status = error instanceof HttpErrorResponse ? error.status : 0;
      this.logger.error(`Business card: request failed with status ${status}`);
      throw new RequestFailed(status, '');
    }
  }
}

function statusOf(task: Element): string {
  return task.getAttribute('status')?.toLowerCase() ?? '';
}

function elementIn(xml: string, path: string): Element {
  const document = new DOMParser().parseFromString(xml, 'application/xml');
  // Beside the error of its parser, a browser keeps what it could read.
  const element = document.querySelector('parsererror') ? null : document.querySelector(path);
  if (!element) throw unreadable();
  return element;
}

function unreadable(): RequestFailed {
  return new RequestFailed(200, '');
}

function fileOf(dataUrl: string): Blob {
  const bytes = atob(base64In(dataUrl));
  return new Blob([Uint8Array.from(bytes, (byte) => byte.charCodeAt(0))], { type: 'image/jpeg' });
}
