/*
 * Sends one picked file to the NAS once its batch has been let in. The reply brings the final
 * name, which goes back to the batch for the histories.
 */
import type { PhoneFile } from "../../phone/contract.ts"
import { answered, open, queryText } from "../nas/client.ts"
import { phone } from "../phone.ts"
import { showFailure } from "../session/showFailure.ts"
import { Transfer } from "./Transfer.ts"
import type { UploadBatch } from "./UploadBatch.ts"

/** One file on its way to the NAS. */
export class Upload extends Transfer {
  constructor(
    private readonly file: PhoneFile,
    private readonly batch: UploadBatch,
  ) {
    super({ folder: batch.target.folder, name: file.name }, file.size, file.preview)
  }

  async send(signal: AbortSignal) {
    // This also sets the time that `record` writes down, so it has to come first.
    await this.batch.check()
    // The shared check does not listen to this signal, so a job cancelled meanwhile stops here.
    signal.throwIfAborted()
    const { base, cookie } = this.batch.session.client
    const reply = await answered(
      phone.transfers.upload(this.file, {
        url: `${base}/filestation/upload${queryText({ dir_path: this.place.folder })}`,
        headers: { Cookie: cookie },
        onProgress: (done) => this.report(done),
        signal,
      }),
    )
    try {
      // The NAS numbers a name that is taken.
      const { Data } = open<{ file_name: string } | undefined>(reply)
      this.batch.record(this, Data?.file_name ?? this.place.name)
    } catch (error) {
      // Only a reply that came and said no gets here; a broken transfer has thrown before the
      // `try`.
      showFailure(error)
      throw error
    }
  }

  override end() {
    this.batch.endOne()
  }
}
