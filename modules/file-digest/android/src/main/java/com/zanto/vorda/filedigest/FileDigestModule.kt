package com.zanto.vorda.filedigest

import expo.modules.kotlin.Promise
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import java.io.File
import java.net.URI
import java.security.MessageDigest
import kotlin.concurrent.thread

/**
 * Computes the MD5 hash of a file. All native modules share one queue, which also starts the app's requests, so a
 * file of several gigabytes needs its own thread.
 */
class FileDigestModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("VordaFileDigest")

    AsyncFunction("md5") { uri: String, promise: Promise ->
      thread {
        /** Null if the file can't be read. */
        val digest: Any? = runCatching { md5(File(URI(uri))) }.getOrNull()
        promise.resolve(digest)
      }
      return@AsyncFunction Unit
    }
  }

  private fun md5(file: File): String {
    val digest = MessageDigest.getInstance("MD5")
    val buffer = ByteArray(1024 * 1024)
    file.inputStream().use { stream ->
      var length = stream.read(buffer)
      while (length >= 0) {
        digest.update(buffer, 0, length)
        length = stream.read(buffer)
      }
    }
    return digest.digest().joinToString("") { "%02x".format(it) }
  }
}
