/*
 * Runs `getImageFromPhone` through real popups, with only the camera mocked, and answers them by
 * tapping buttons found by their text. As `Texts` is empty, each button shows its key, which is
 * what `tap` looks for. Each test starts the request without awaiting it, because the promise
 * settles only after a button has been tapped.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Camera } from '../../device/camera';
import { waitFor } from '../../testing/wait-for';
import { MessageHandlingService } from '../message-handling-service';
import { Texts } from '../texts';
import { ImagePickerService } from './image-picker-service';

const PICTURE = 'data:image/jpeg;base64,/9j/';

describe('getImageFromPhone', () => {
  const camera = { takePhoto: vi.fn<Camera['takePhoto']>(), choosePhoto: vi.fn<Camera['choosePhoto']>() };
  let picker: ImagePickerService;

  beforeEach(() => {
    // The mocks are shared by all tests, so calls and prepared answers must not carry over.
    vi.resetAllMocks();
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false }),
        { provide: Camera, useValue: camera },
        { provide: Texts, useValue: new Texts({}) },
      ],
    });
    picker = TestBed.inject(ImagePickerService);
  });

  // Modals hang on the document, beyond the test's own component tree; one left over would offer
  // its buttons to the next test.
  afterEach(async () => {
    TestBed.inject(MessageHandlingService).closeAllPopups();
    await isClosed();
  });

  const isClosed = () => waitFor(() => expect(document.querySelector('ion-modal')).toBeNull());

  const texts = () =>
    [...document.querySelectorAll('.popup-choice, .popup-title')].map((line) => line.textContent.trim());

  // Waits for the button, as popups come up asynchronously, and takes the first match in document
  // order.
  async function tap(text: string): Promise<void> {
    const button = () =>
      [...document.querySelectorAll<HTMLElement>('ion-modal button, ion-modal ion-button')].find(
        (candidate) => candidate.textContent.trim() === text,
      )!;
    await waitFor(() => expect(button()).toBeDefined());
    button().click();
  }

  it('gives the photo in the wished size, and forgets that size', async () => {
    camera.takePhoto.mockResolvedValue(PICTURE);
    const big = picker.getImageFromPhone('VENUE', undefined, { targetWidth: 2000, targetHeight: 1000 });
    await tap('TAKE_PHOTO');
    expect(await big).toBe(PICTURE);
    // Otherwise the next tap could hit the button of the popup that is still leaving.
    await isClosed();
    const usual = picker.getImageFromPhone('VENUE');
    await tap('TAKE_PHOTO');
    await usual;
    // The first call overrides only width and height, so the quality of 75 comes from the
    // defaults; the second gets 400 by 400 again.
    expect(camera.takePhoto.mock.calls).toEqual([
      [{ quality: 75, targetWidth: 2000, targetHeight: 1000 }],
      [{ quality: 75, targetWidth: 400, targetHeight: 400 }],
    ]);
  });

  it('stays open when the user comes back without a picture, and gives an empty text when it is closed', async () => {
    camera.choosePhoto.mockResolvedValue(undefined);
    const picture = picker.getImageFromPhone('VENUE');
    await tap('UPLOAD_FROM_GALLERY');
    await tap('UPLOAD_FROM_GALLERY');
    expect(camera.choosePhoto).toHaveBeenCalledTimes(2);
    // No title is drawn, because no picture was passed in.
    expect(texts()).toEqual(['TAKE_PHOTO', 'UPLOAD_FROM_GALLERY']);
    await tap('CANCEL');
    expect(await picture).toBe('');
  });

  it('says that a picture can not be had, and leaves the choice open', async () => {
    camera.takePhoto.mockRejectedValueOnce(new Error('no permission')).mockResolvedValue(PICTURE);
    const picture = picker.getImageFromPhone('VENUE');
    await tap('TAKE_PHOTO');
    await tap('OK');
    // The message lies over the choice as a second modal; once one is left, the choice can be
    // tapped again.
    await waitFor(() => expect(document.querySelectorAll('ion-modal')).toHaveLength(1));
    await tap('TAKE_PHOTO');
    expect(await picture).toBe(PICTURE);
  });

  it('lets the user delete a picture that is shown', async () => {
    const picture = picker.getImageFromPhone('VENUE', PICTURE);
    await tap('DELETE');
    expect(await picture).toBe(true);
  });
});
